/*
 * Lists the legal pages of the website, each opening in a new tab, with a button for the cookie
 * settings where that applies.
 */
import { openConsentSettings, showsConsentBanner } from '@/lib/consent/consentEvents';
import { environment } from '@/lib/environment';

import { StandalonePageFooter } from './StandalonePage';

/**
 * Each path is appended to the website's address as it stands, so it needs its leading slash.
 */
const LEGAL_LINKS = [
  { label: 'AGB', path: '/agb' },
  { label: 'Datenschutzerklärung', path: '/datenschutzerklaerung' },
  { label: 'Impressum', path: '/impressum' },
];

/**
 * The cookie button shows only if the caller has not turned it off and showsConsentBanner()
 * agrees.
 */
export function LegalFooterLinks({ withConsentSettings = true }) {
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
      {withConsentSettings && showsConsentBanner() && (
        <button type="button" onClick={openConsentSettings}>
          Cookie-Einstellungen
        </button>
      )}
    </StandalonePageFooter>
  );
}
