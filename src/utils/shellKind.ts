import type { LinkProps } from '@tanstack/react-router';

/** The frame that a page gets, known from its address alone: boot script and router draw the same skeleton. */
export type LayoutKind = 'app' | 'split' | 'split-xl' | 'standalone' | 'none';

type SegmentOf<Address> = Address extends `/${infer Path}`
  ? Path extends `${infer Segment}/${string}`
    ? Segment
    : Path
  : never;
/** Every page has one; some addresses belong to other programs. */
type LayoutKinds = Readonly<Record<SegmentOf<LinkProps['to']>, LayoutKind> & Record<string, LayoutKind>>;

export const LAYOUT_KIND_BY_SEGMENT: LayoutKinds = {
  '': 'none',
  admin: 'standalone',
  affiliate: 'app',
  'auth-callback': 'split',
  cases: 'app',
  changelog: 'app',
  confirm: 'standalone',
  dashboard: 'app',
  demo: 'none',
  'desktop-return': 'split',
  dictionary: 'app',
  docs: 'app',
  'ersti-onboarding': 'app',
  extension: 'none',
  favorites: 'app',
  flashcards: 'app',
  forum: 'app',
  guides: 'app',
  history: 'app',
  'learning-paths': 'app',
  lernplaner: 'app',
  library: 'app',
  login: 'split',
  notifications: 'app',
  onboarding: 'split-xl',
  'personal-space': 'app',
  profile: 'app',
  'recent-ruling-cases': 'app',
  register: 'split',
  'reset-password': 'standalone',
  search: 'app',
  'support-view': 'standalone',
};

export const SIDEBAR_SEGMENTS: readonly string[] = [
  'flashcards',
  'forum',
  'learning-paths',
  'lernplaner',
  'library',
  'personal-space',
  'profile',
];

/** Signed-in pages that bring a frame of their own. */
export const AUTHED_ROUTES_WITHOUT_APP_SHELL: readonly string[] = ['/_authed/onboarding/'];

export const APP_SIDEBAR_STORAGE_KEY = 'app-sidebar-open';
const APP_SIDEBAR_DEFAULT_WIDTH = 272;

/** What the document's boot script knows of the tables above. */
export const INITIAL_SHELL_CONFIG = {
  shellBySegment: LAYOUT_KIND_BY_SEGMENT,
  sidebarSegments: SIDEBAR_SEGMENTS,
  storageKey: APP_SIDEBAR_STORAGE_KEY,
  widthStorageKey: `${APP_SIDEBAR_STORAGE_KEY}-width`,
} as const;

export function firstPathSegment(path: string) {
  return path.split('/')[1] ?? '';
}

export function layoutKindForPath(path: string): LayoutKind {
  const segment = firstPathSegment(path);
  return Object.hasOwn(LAYOUT_KIND_BY_SEGMENT, segment) ? LAYOUT_KIND_BY_SEGMENT[segment]! : 'none';
}

export function isSidebarSegment(segment: string) {
  return SIDEBAR_SEGMENTS.includes(segment);
}

export function readStoredSidebar() {
  try {
    return {
      open: localStorage.getItem(INITIAL_SHELL_CONFIG.storageKey) !== 'false',
      width: Number(localStorage.getItem(INITIAL_SHELL_CONFIG.widthStorageKey)) || APP_SIDEBAR_DEFAULT_WIDTH,
    };
  } catch {
    return { open: true, width: APP_SIDEBAR_DEFAULT_WIDTH };
  }
}
