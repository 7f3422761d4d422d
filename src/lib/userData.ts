import type { QueryClient } from '@tanstack/react-query';

import { LAST_PERSON_STORAGE_KEY } from '@/utils/lastPerson';

import { browserStorage, tabStorage } from './webStorage';

/** Text that was typed and not saved yet. Where a session ends by itself, it stays for whoever wrote it. */
const STORED_TEXTS = {
  chatDrafts: 'veltrana:chat-drafts',
  solutionDraftsOfOldRelease: 'veltrana:solution-drafts',
  /** Begins the key of each text. */
  unsavedTexts: 'veltrana:unsaved-texts',
  unsentToDos: 'veltrana:unsent-to-dos',
} as const;

/** Comes and goes with the texts. */
const STORED_ABOUT_TEXTS = {
  unansweredWrites: 'veltrana:unanswered-writes',
  unsavedTextWriter: LAST_PERSON_STORAGE_KEY,
} as const;

const STORED_SETTINGS = {
  appTour: 'veltrana:app-tour',
  caseDemo: 'veltrana:case-demo',
  dismissedBadges: 'dismissedBadges',
  firstStepsHint: 'veltrana:first-steps-hint',
  firstStepsShown: 'veltrana:first-steps-shown',
  flashcardSchemaHints: 'useSchemaInstructionsStore',
  lastHeights: 'veltrana:last-heights',
  libraryFilters: 'library-table-filters',
  libraryFiltersOfOldTable: 'library-filters',
  materials: 'useMaterialsStore',
  personalSpaceSorting: 'personal-space-items-sorting-store',
  planner: 'lernplaner-ui',
  schaubildReview: 'schaubild-review',
  search: 'useSearchPageStore',
  walkthroughVideo: 'isWalkthroughVideoPostponed',
} as const;

/** Everything that the page keeps in the browser about one person. Signing out removes it, whichever storage it is in. */
export const USER_STORAGE_KEYS = { ...STORED_TEXTS, ...STORED_ABOUT_TEXTS, ...STORED_SETTINGS };

export type UserStorageKey = (typeof USER_STORAGE_KEYS)[keyof typeof USER_STORAGE_KEYS];

export const isKeyOfText = (key: UserStorageKey) => Object.values<UserStorageKey>(STORED_TEXTS).includes(key);

const resets = new Set<() => void>();
const textResets = new Set<() => void>();

/**
 * Registers how a module forgets what it holds in memory about a person. It does so where that memory is made, so that
 * the sign-in page loads no area. Stores of `createUserStore` are registered already.
 */
export function onClearUserData(reset: () => void) {
  resets.add(reset);
}

/** The same for text that was typed and not saved yet. */
export function onForgetUnsavedText(reset: () => void) {
  resets.delete(reset); // a store's, which would go with the rest
  textResets.add(reset);
}

/** Whoever signs in next must not meet the last one's filters, searches and answers. */
export function clearUserData(queryClient: QueryClient, { keepsUnsavedText = false } = {}) {
  if (!keepsUnsavedText) forgetUnsavedText();
  forgetSettings();
  queryClient.clear();
}

/** Another tab has signed in somebody else, under a page that stands. */
export function forgetLastPerson() {
  forgetUnsavedText();
  forgetSettings();
}

function forgetSettings() {
  resets.forEach((reset) => reset());
  forgetStored(Object.values(STORED_SETTINGS));
}

export function forgetUnsavedText() {
  textResets.forEach((reset) => reset());
  // Whoever has signed in meanwhile, in another tab, may have written there.
  const isOwn = !writer || writer === (readStoredWriter() ?? writer);
  if (isOwn) forgetStored(Object.values({ ...STORED_TEXTS, ...STORED_ABOUT_TEXTS }));
  writer = null;
}

/** In any window, and from whatever page. */
export const isTextKept = () =>
  Object.values(STORED_TEXTS).some((key) => browserStorage.keys().filter(isPartOf(key)).some(holdsText));

function holdsText(key: string) {
  const isStore = !key.startsWith(STORED_TEXTS.unsavedTexts);
  // A store stays where it is when its last text has gone.
  return isStore ? /:"[^"]/.test(browserStorage.getItem(key) ?? '') : readStoredText(key) !== undefined;
}

export type TextVersion = { key: string; at: number };
export type StoredText = {
  at: number;
  text: unknown;
  writer: string | null;
  /** Those of other windows that this text goes on from. */
  origins: readonly TextVersion[];
};

/** One of the unsaved texts, as long as it is there for its writer. */
export function readStoredText(key: string, reader = writer ?? readStoredWriter()): StoredText | undefined {
  try {
    const stored = JSON.parse(browserStorage.getItem(key) ?? '{}') as Partial<StoredText>;
    return stored.writer === reader ? (stored as StoredText) : undefined;
  } catch {
    return undefined; // cut off, or not ours
  }
}

let writer: string | null | undefined; // null: signed out by choice
const readStoredWriter = () => browserStorage.getItem(USER_STORAGE_KEYS.unsavedTextWriter);
export const readTextWriter = () => writer ?? null;

let isLeaving = false;
/** Somebody is signing out by choice. The page may notice the end of the session before it hears of that. */
export function setLeaving(value: boolean) {
  isLeaving = value;
}

/** How the last person went. Undefined: nobody was here. */
export function readFarewell() {
  if (isLeaving) return 'signed-out';
  if (writer ?? readStoredWriter()) return 'session-ended';
  return writer === null ? 'signed-out' : undefined;
}

/** Somebody is signed in: what another person left unsaved is not for them. */
export function claimUnsavedText(userId: string) {
  if (writer === userId) return;
  writer ??= readStoredWriter();
  if (writer && writer !== userId) forgetUnsavedText();
  writer = userId;
  browserStorage.setItem(USER_STORAGE_KEYS.unsavedTextWriter, userId);
}

// Signed out by choice in another tab: what this one holds must not come back.
window.addEventListener('storage', ({ key, newValue }) => {
  if (key === USER_STORAGE_KEYS.unsavedTextWriter && newValue === null) forgetUnsavedText();
});

function forgetStored(keys: readonly UserStorageKey[]) {
  for (const storage of [browserStorage, tabStorage]) {
    for (const key of keys) storage.keys().filter(isPartOf(key)).forEach(storage.removeItem);
  }
}

const isPartOf = (key: UserStorageKey) => (stored: string) => stored === key || stored.startsWith(`${key}:`);
