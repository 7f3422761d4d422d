import { createUserStore } from './userStore';

/** Something that a desktop menu wants created on a page that may still have to open. */
export type MenuIntent = 'flashcard' | 'document' | 'folder' | 'forum-question';

/** Whoever waits longer for the page has gone on to something else. */
const MENU_INTENT_TTL_MS = 10_000;

type MenuIntentState = {
  intent: MenuIntent | null;
  /** Epoch milliseconds of the last request. */
  requestedAt: number;
  request: (intent: MenuIntent) => void;
  clear: () => void;
};

const useMenuIntentStore = createUserStore<MenuIntentState>((set) => ({
  intent: null,
  requestedAt: 0,
  request: (intent) => set({ intent, requestedAt: Date.now() }),
  clear: () => set({ intent: null }),
}));

export const requestMenuIntent = (intent: MenuIntent) => useMenuIntentStore.getState().request(intent);

export const isMenuIntentPending = (intent: MenuIntent) => useMenuIntentStore.getState().intent === intent;

/** Takes the intent away; false when it was another one, or has waited too long. */
export function consumeMenuIntent(intent: MenuIntent) {
  if (!isMenuIntentPending(intent)) return false;
  const { clear, requestedAt } = useMenuIntentStore.getState();
  clear();
  return Date.now() - requestedAt < MENU_INTENT_TTL_MS;
}

export const subscribeMenuIntent = (listener: () => void) => useMenuIntentStore.subscribe(listener);
