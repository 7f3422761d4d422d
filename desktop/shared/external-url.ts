import { isAppUrl } from '@/lib/desktop/contract';

/** The only schemes that the program hands to the operating system. */
const EXTERNAL_SCHEMES = ['http:', 'https:', 'mailto:'];

/** The address to give to the operating system, or null when it must not open it. */
export function toOpenableUrl(url: string): string | null {
  const parsed = URL.parse(url);
  return parsed && EXTERNAL_SCHEMES.includes(parsed.protocol) ? parsed.href : null;
}

/** The address of a file that the page may have saved, or null. */
export function toDownloadableUrl(url: string): string | null {
  const parsed = URL.parse(url);
  return parsed?.protocol === 'https:' ? parsed.href : null;
}

/** Whether an address leads out of the app. */
export function isExternalUrl(url: string): boolean {
  return !url.startsWith('blob:') && !url.startsWith('data:') && !isAppUrl(url);
}

/** Whether a navigation stays with the page: in the app, or on the development server that serves it. */
export function isAppNavigation(target: string, current: string): boolean {
  const to = URL.parse(target);
  // Answers for scripts, not pages: there would be no way back from them.
  if (/^\/api(?:\/|$)/.test(to?.pathname ?? '')) return false;
  if (isAppUrl(target)) return true;
  return (to?.protocol === 'http:' || to?.protocol === 'https:') && to.origin === URL.parse(current)?.origin;
}
