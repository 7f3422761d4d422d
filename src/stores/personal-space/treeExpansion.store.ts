import { createUserStore } from '../userStore';

type TreeExpansion = {
  /** The folders whose own folders are shown. */
  expanded: ReadonlySet<string>;
  reveal: (ids: readonly string[]) => void;
  setAll: (ids: readonly string[]) => void;
  setOpen: (id: string, isOpen: boolean) => void;
};

/** The folder tree keeps its shape from page to page. */
export const useCollectionTreeExpansionStore = createUserStore<TreeExpansion>((set) => ({
  expanded: new Set(),
  reveal: (ids) =>
    set((state) =>
      ids.every((id) => state.expanded.has(id)) ? state : { expanded: new Set([...state.expanded, ...ids]) },
    ),
  setAll: (ids) => set({ expanded: new Set(ids) }),
  setOpen: (id, isOpen) =>
    set(({ expanded }) => {
      const others = [...expanded].filter((other) => other !== id);
      return { expanded: new Set(isOpen ? [...others, id] : others) };
    }),
}));
