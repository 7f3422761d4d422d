import { readAllCookies } from '@/lib/cookies';
import { browserStorage, tabStorage } from '@/lib/webStorage';

import type { ConsentVendorId } from './consentRecord';

type ConsentVendor = { id: ConsentVendorId; name: string; description: string };

/** The services that run only with consent, in the order in which people see them. */
export const CONSENT_VENDORS: readonly ConsentVendor[] = [
  {
    id: 'gtm',
    name: 'Google Tag Manager (Google Ads, Meta, TikTok, OpenAI)',
    description:
      'Lädt über den Google Tag Manager die Marketing-Tags von Google Ads, Meta (Facebook, Instagram), TikTok und OpenAI (ChatGPT Ads). Sie messen den Erfolg unserer Werbeanzeigen und setzen dafür eigene Cookies.',
  },
  {
    id: 'posthog',
    name: 'PostHog',
    description:
      'Analysiert die Nutzung der Website, um sie zu verbessern. Auf einzelnen Seiten gehören dazu Heatmaps und Sitzungsaufzeichnungen.',
  },
];

/** The names of all cookies and storage keys that a vendor leaves behind. */
const TRACES: Record<ConsentVendorId, RegExp> = {
  gtm: /^(?:_fbc|_fbp|_ttp|_ga|_gid|__oppref|__obref)$|^(?:_tt|_gcl|_ga)_/,
  posthog: /^(?:ph|__ph_opt_in_out)_|^formbricks-/, // surveys run with the same consent
};

export function clearVendorTraces(vendor: ConsentVendorId) {
  const isTrace = (name: string) => TRACES[vendor].test(name);

  for (const name of Object.keys(readAllCookies()).filter(isTrace)) {
    for (const domain of ['', ...cookieDomains(location.hostname)]) {
      document.cookie = `${name}=; max-age=0; path=/${domain && `; domain=${domain}`}`;
    }
  }
  for (const storage of [browserStorage, tabStorage]) {
    storage.keys().filter(isTrace).forEach(storage.removeItem);
  }
}

/** Nothing tells for which domain a cookie was set: `a.b.c` → `.a.b.c`, `.b.c` */
function cookieDomains(host: string) {
  const labels = host.split('.');
  return labels.slice(0, -1).map((_label, index) => `.${labels.slice(index).join('.')}`);
}
