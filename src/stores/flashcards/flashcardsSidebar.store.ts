import { createUserStore } from '../userStore';

/** The sets with the ids of those around them. */
type SetPaths = ReadonlyMap<string, { path: readonly { id: string }[] }>;

type FlashcardsSidebarState = {
  /** The sets whose subsets are in sight. */
  expandedIds: ReadonlySet<string>;
  lastProcessedRoute: string | null;
  setExpanded: (setId: string, isOpen: boolean) => void;
  setExpandedIds: (setIds: readonly string[]) => void;
  /** Brings the set of a page into sight, once for each visit: what the reader closes then stays closed. */
  updateExpansionForRoute: (pathname: string, sets: SetPaths) => void;
};

/** Shared by the sidebar and the sheet that phones have in its place. */
export const useFlashcardsSidebarStore = createUserStore<FlashcardsSidebarState>((set, get) => ({
  expandedIds: new Set(),
  lastProcessedRoute: null,

  setExpanded(setId, isOpen) {
    const expandedIds = new Set(get().expandedIds);
    if (isOpen) expandedIds.add(setId);
    else expandedIds.delete(setId);
    set({ expandedIds });
  },
  setExpandedIds: (setIds) => set({ expandedIds: new Set(setIds) }),

  updateExpansionForRoute(pathname, sets) {
    const { expandedIds, lastProcessedRoute } = get();
    if (sets.size === 0 || pathname === lastProcessedRoute) return;
    const setId = /\/sets\/([^/]+)/.exec(pathname)?.[1];
    const ancestors = (setId && sets.get(setId)?.path) || [];
    set({
      lastProcessedRoute: pathname,
      ...(ancestors.length > 0 && {
        expandedIds: new Set([...expandedIds, ...ancestors.map(({ id }) => id)]),
      }),
    });
  },
}));
