import type { z } from 'zod';
import { create, type StateCreator } from 'zustand';
import { createJSONStorage, persist } from 'zustand/middleware';

import { onClearUserData, type UserStorageKey } from '@/lib/userData';
import { type WebStorage, webStorageAccessor } from '@/lib/webStorage';

type Keeping<State> = {
  /** From `USER_STORAGE_KEYS`: whatever isn't listed there would outlive a sign-out. */
  name: UserStorageKey;
  /** What outlives the page. A stored value that doesn't fit its schema is passed over. */
  keep: { [Key in keyof State]?: z.ZodType<State[Key]> };
  version?: number;
  /** What a value of another version becomes; without it, the store begins anew. */
  migrate?: (stored: unknown, version: number) => Partial<State>;
  /** The browser's local storage by default. */
  storage?: WebStorage;
  /** Also takes over what other windows keep: otherwise the last one to write wins. */
  isShared?: boolean;
};

/**
 * A store of what a person does on the page. Signing out, or `reset()`, puts it back to how it began.
 *
 * @example
 * // in memory
 * export const useCommentSortStore = createUserStore<CommentSort>((set) => ({
 *   order: 'newest',
 *   setOrder: (order) => set({ order }),
 * }));
 *
 * // `order` is still there after a restart
 * export const useCommentSortStore = createUserStore<CommentSort>(
 *   (set) => ({ order: 'newest', setOrder: (order) => set({ order }) }),
 *   { name: USER_STORAGE_KEYS.commentSort, keep: { order: z.enum(['newest', 'upvotes']) } },
 * );
 */
export function createUserStore<State extends object>(begin: StateCreator<State>, keeping?: Keeping<State>) {
  const store = create<State>()(keeping ? kept(begin, keeping) : begin);

  function reset() {
    store.setState(store.getInitialState(), true);
    if (keeping) (keeping.storage ?? localBrowserStorage).removeItem(keeping.name);
  }
  onClearUserData(reset);

  if (keeping?.isShared) {
    const { rehydrate } = (store as unknown as { persist: { rehydrate: () => void } }).persist;
    window.addEventListener('storage', ({ key }) => {
      if (key === keeping.name) rehydrate();
    });
  }

  return Object.assign(store, { reset });
}

const localBrowserStorage = webStorageAccessor(() => localStorage);

function kept<State extends object>(
  begin: StateCreator<State>,
  { keep, migrate = () => ({}), name, storage = localBrowserStorage, version = 0 }: Keeping<State>,
) {
  const schemas = Object.entries(keep) as [keyof State, z.ZodType][];

  return persist(begin, {
    name,
    version,
    migrate,
    storage: createJSONStorage(() => storage),
    partialize: (state) => Object.fromEntries(schemas.map(([key]) => [key, state[key]])) as Partial<State>,
    merge(stored, state) {
      const values = Object(stored) as Partial<State>;
      const fitting = schemas.flatMap(([key, schema]) => {
        const { data, success } = schema.safeParse(values[key]);
        return success && key in values ? [[key, data]] : [];
      });
      return { ...state, ...(Object.fromEntries(fitting) as Partial<State>) };
    },
  }) as StateCreator<State>;
}
