import { LEGAL_PATHS } from '@veltrana/shared/legal-pages';

import { openConsentSettings, showsConsentBanner } from '@/lib/consent/consentEvents';
import { websiteUrl } from '@/lib/websiteUrl';

import { StandalonePageFooter } from './StandalonePage';

const LEGAL_LINKS = [
  { label: 'AGB', path: LEGAL_PATHS.terms },
  { label: 'Datenschutzerklärung', path: LEGAL_PATHS.privacy },
  { label: 'Impressum', path: LEGAL_PATHS.imprint },
];

export function LegalFooterLinks({ withConsentSettings = true }) {
  return (
    <StandalonePageFooter>
      {LEGAL_LINKS.map(({ label, path }) => (
        <a key={path} href={websiteUrl(path)} target="_blank" rel="noreferrer">
          {label}
        </a>
      ))}
      {withConsentSettings && showsConsentBanner() && <CookieSettingsButton />}
    </StandalonePageFooter>
  );
}

function CookieSettingsButton() {
  return (
    <button type="button" onClick={openConsentSettings}>
      Cookie-Einstellungen
    </button>
  );
}
