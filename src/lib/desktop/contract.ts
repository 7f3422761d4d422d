/**
 * The names on which page, bridge script and main process must agree.
 * All three bundle this module, so it imports nothing.
 */

export const DESKTOP_APP_SCHEME = 'app';
export const DESKTOP_APP_HOST = 'veltrana';
/** Where the page lives in the desktop program. */
export const DESKTOP_APP_ORIGIN = `${DESKTOP_APP_SCHEME}://${DESKTOP_APP_HOST}`;

/** Whether an address belongs to the page's own origin. */
export function isAppUrl(url: string): boolean {
  // Not `origin`: it reads "null" for schemes of our own.
  const parsed = URL.parse(url);
  return parsed?.protocol === `${DESKTOP_APP_SCHEME}:` && parsed.host === DESKTOP_APP_HOST;
}

/** The web app's page that starts a desktop sign-in in the system browser. */
export const DESKTOP_SIGN_IN_PATH = '/login';

/** Marks an answer that the request forwarder gave itself. */
export const DESKTOP_PROXY_ERROR_HEADER = 'x-veltrana-desktop-proxy';
export const DESKTOP_PROXY_NET_ERROR_HEADER = 'x-veltrana-desktop-proxy-net-error';

/** Network failures that the forwarder reports by name; any other is `other`. */
export const DESKTOP_NET_ERROR_CODES = [
  'ERR_ABORTED',
  'ERR_ADDRESS_UNREACHABLE',
  'ERR_CERT_AUTHORITY_INVALID',
  'ERR_CERT_COMMON_NAME_INVALID',
  'ERR_CERT_DATE_INVALID',
  'ERR_CONNECTION_ABORTED',
  'ERR_CONNECTION_CLOSED',
  'ERR_CONNECTION_FAILED',
  'ERR_CONNECTION_REFUSED',
  'ERR_CONNECTION_RESET',
  'ERR_CONNECTION_TIMED_OUT',
  'ERR_EMPTY_RESPONSE',
  'ERR_FAILED',
  'ERR_HTTP2_PROTOCOL_ERROR',
  'ERR_INTERNET_DISCONNECTED',
  'ERR_NAME_NOT_RESOLVED',
  'ERR_NAME_RESOLUTION_FAILED',
  'ERR_NETWORK_CHANGED',
  'ERR_NETWORK_IO_SUSPENDED',
  'ERR_PROXY_CONNECTION_FAILED',
  'ERR_QUIC_PROTOCOL_ERROR',
  'ERR_SSL_PROTOCOL_ERROR',
  'ERR_TIMED_OUT',
  'ERR_TUNNEL_CONNECTION_FAILED',
  'other',
] as const;

export type DesktopNetErrorCode = (typeof DESKTOP_NET_ERROR_CODES)[number];

export function isDesktopNetErrorCode(value: unknown): value is DesktopNetErrorCode {
  return DESKTOP_NET_ERROR_CODES.some((code) => code === value);
}

/** On macOS the window has no system title bar and the page draws its own top edge. */
export function drawsOwnTitleBar(platform: string): boolean {
  return platform === 'darwin';
}

/** What a menu, the dock or a swipe may ask of the page. */
export type DesktopMenuCommand =
  | {
      type: 'create';
      item: 'flashcard' | 'flashcard-set' | 'document' | 'folder' | 'upload' | 'forum-question';
    }
  | { type: 'find'; action: 'open' | 'next' | 'previous' }
  | { type: 'history'; direction: 'back' | 'forward' }
  | { type: 'learn'; target: 'today' | 'review-flashcards' }
  | { type: 'navigate'; page: NavigationPage }
  | { type: 'sign-out' }
  | { type: 'toggle-sidebar' };

export type NavigationPage =
  | 'home'
  | 'learning-paths'
  | 'library'
  | 'flashcards'
  | 'forum'
  | 'lernplaner'
  | 'personal-space'
  | 'favorites'
  | 'history'
  | 'notifications'
  | 'search'
  | 'settings'
  | 'changelog';

/** A command's name in the accelerator table and in analytics: `create.flashcard`, `sign-out`. */
export function getDesktopMenuCommandId(command: DesktopMenuCommand) {
  switch (command.type) {
    case 'create':
      return `create.${command.item}` as const;
    case 'find':
      return `find.${command.action}` as const;
    case 'history':
      return `history.${command.direction}` as const;
    case 'learn':
      return `learn.${command.target}` as const;
    case 'navigate':
      return `navigate.${command.page}` as const;
    case 'sign-out':
    case 'toggle-sidebar':
      return command.type;
  }
}

export type DesktopMenuCommandId = ReturnType<typeof getDesktopMenuCommandId>;
