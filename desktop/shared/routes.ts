/** The backend's answer to which version it still accepts. */
export const DESKTOP_VERSION_PATH = '/api/desktop/version';
/** Error reports, and below it the report of a failed page start. */
export const MONITORING_PATH = '/api/monitoring';

const ALLOWED_ROUTES: Record<string, readonly string[]> = {
  [DESKTOP_VERSION_PATH]: ['GET'],
  [MONITORING_PATH]: ['POST'],
  '/api/trpc': ['GET', 'POST', 'OPTIONS'],
  '/api/uploadthing': ['GET', 'POST', 'PUT', 'OPTIONS'],
  '/api/user/data-export': ['GET', 'POST', 'OPTIONS'],
  // The page holds no session of its own here, so its card import takes this road too.
  '/api/flashcards/import-anki': ['POST'],
};

/** Whether the page may reach this backend route through the main process. */
export function isAllowedBackendRoute(path: string, method: string): boolean {
  return Object.entries(ALLOWED_ROUTES).some(
    ([prefix, methods]) => isAtOrBelow(path, prefix) && methods.includes(method.toUpperCase()),
  );
}

export const AUTH_PREFIX = '/api/auth';

export function isAuthRoute(path: string): boolean {
  return isAtOrBelow(path, AUTH_PREFIX);
}

// No sign-in route: on the desktop a user signs in through the system browser only.
const ALLOWED_AUTH_ROUTES: Record<string, string> = {
  '/change-password': 'POST',
  '/email-otp/change-email': 'POST',
  '/email-otp/request-email-change': 'POST',
  '/get-session': 'GET',
  '/request-password-reset': 'POST',
  '/sign-out': 'POST',
};

/** `path` is what follows `AUTH_PREFIX`. */
export function isAllowedAuthRoute(path: string, method: string): boolean {
  return Object.hasOwn(ALLOWED_AUTH_ROUTES, path) && ALLOWED_AUTH_ROUTES[path] === method;
}

function isAtOrBelow(path: string, prefix: string) {
  return path === prefix || path.startsWith(`${prefix}/`);
}
