import {
  clearFindHighlights,
  type FindResult,
  runFindSearch,
  stepFindMatch,
} from '@/lib/find-in-page/findEngine';

import { createUserStore } from './userStore';

const SEARCH_DELAY_MS = 150;

type FindInPage = FindResult & {
  /** The page on which the bar is open; null: none. */
  openedOnPath: string | null;
  /** As typed. */
  query: string;
  /** The query has changed since the last search. */
  isPending: boolean;
  /** Counts the openings: with each the input takes the focus again. */
  focusRequest: number;

  open: (path: string) => void;
  setQuery: (query: string) => void;
  search: () => void;
  step: (step: 1 | -1) => void;
  close: () => void;
  /** Takes the marks away with the page, and leaves the bar open for when it comes back. */
  hide: (path: string) => void;
};

let searchTimer: ReturnType<typeof setTimeout> | undefined;
let focusedBefore: HTMLElement | null = null;

export const useFindInPageStore = createUserStore<FindInPage>((set, get) => ({
  openedOnPath: null,
  query: '',
  isPending: false,
  matchCount: 0,
  isCapped: false,
  activeIndex: -1,
  focusRequest: 0,

  open(path) {
    const { focusRequest, openedOnPath, search } = get();
    rememberFocus();
    set({ focusRequest: focusRequest + 1, openedOnPath: path });
    if (openedOnPath === path) search(); // the page may have changed since
  },

  setQuery(query) {
    set({ isPending: true, query });
    clearTimeout(searchTimer);
    searchTimer = setTimeout(get().search, SEARCH_DELAY_MS);
  },

  search() {
    clearTimeout(searchTimer);
    set({ ...runFindSearch(get().query), isPending: false });
  },

  step(step) {
    const { isPending, query, search } = get();
    if (isPending) search();
    else set(stepFindMatch(query, step));
  },

  close() {
    endSearch();
    set({ isPending: false, openedOnPath: null });
    focusedBefore?.focus({ preventScroll: true });
    focusedBefore = null;
  },

  hide(path) {
    endSearch();
    set({ isPending: false, ...(get().openedOnPath !== path && { openedOnPath: null }) });
  },
}));

export function openFindInPage(path: string) {
  useFindInPageStore.getState().open(path);
}

/** Opens the bar first, where there is none to step in. */
export function stepFindInPage(path: string, step: 1 | -1) {
  const { open, openedOnPath, step: go } = useFindInPageStore.getState();
  if (openedOnPath === path) go(step);
  else open(path);
}

function endSearch() {
  clearTimeout(searchTimer);
  clearFindHighlights();
}

/** Where the reader was before the bar, which may already have the focus. */
function rememberFocus() {
  const { activeElement } = document;
  if (activeElement?.closest('[data-find-ignore]')) return;
  const isElsewhere = activeElement instanceof HTMLElement && activeElement !== document.body;
  focusedBefore = isElsewhere ? activeElement : null;
}
