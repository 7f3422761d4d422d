import { environment } from '@/lib/environment';

import { StandalonePageFooter } from './StandalonePage';

const LEGAL_LINKS = [
  { label: 'AGB', path: '/agb' },
  { label: 'Datenschutzerklärung', path: '/datenschutzerklaerung' },
  { label: 'Impressum', path: '/impressum' },
];

export function LegalFooterLinks() {
  return (
    <StandalonePageFooter>
      {LEGAL_LINKS.map(({ label, path }) => (
        <a
          key={path}
          href={environment.NEXT_PUBLIC_SHARED_WEBSITE_URL + path}
          target="_blank"
          rel="noreferrer"
        >
          {label}
        </a>
      ))}
    </StandalonePageFooter>
  );
}
