import { isAppUrl } from '@/lib/desktop/contract';

/** Pages that mean nothing to anybody else: each belongs to one sign-in, mail or hand-off. */
const NON_SHAREABLE_PATHS = [
  '/auth-callback',
  '/confirm',
  '/desktop-return',
  '/login',
  '/register',
  '/reset-password',
];

/** The address under which a page of the app opens in a browser, or null when it has none. */
export function toWebUrl(appUrl: string, webappUrl: string): string | null {
  if (!isAppUrl(appUrl)) return null;
  const { hash, pathname, search } = new URL(appUrl);
  if (NON_SHAREABLE_PATHS.some((path) => pathname === path || pathname.startsWith(`${path}/`))) return null;
  // Relative, because the web app may live below a path.
  return new URL(`.${pathname}${search}${hash}`, `${webappUrl}/`).href;
}
