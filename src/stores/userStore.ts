import { isRecord } from '@veltrana/utils/isRecord';
import type { z } from 'zod';
import { create, type StateCreator } from 'zustand';
import { createJSONStorage, persist } from 'zustand/middleware';

import { onClearUserData, type SettingsKey } from '@/lib/userData';
import { browserStorage, type WebStorage } from '@/lib/webStorage';
import { isSameJson } from '@/utils/isSameJson';

type Keeping<State> = {
  /** From `USER_STORAGE_KEYS`: whatever isn't listed there would outlive a sign-out. Typed text takes `unsavedTexts`. */
  name: SettingsKey;
  /** What outlives the page. A stored value that doesn't fit its schema is passed over. */
  keep: { [Key in keyof State]?: z.ZodType<State[Key]> };
  version?: number;
  /** What a value of another version becomes; without it, the store begins anew. */
  migrate?: (stored: unknown, version: number) => Partial<State>;
  /** The browser's local storage by default. */
  storage?: WebStorage;
  /** Shows at once what another window keeps. Otherwise it stays as it is, and the next page begins with both. */
  isShared?: boolean;
  /** Makes sense only as a whole, which the last window to write keeps: a text with what it is looked for in. */
  isOneThing?: boolean;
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
    if (keeping) (keeping.storage ?? browserStorage).removeItem(keeping.name);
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

function kept<State extends object>(
  begin: StateCreator<State>,
  {
    isOneThing = false,
    keep,
    migrate = () => ({}),
    name,
    storage = browserStorage,
    version = 0,
  }: Keeping<State>,
) {
  const schemas = Object.entries(keep) as [keyof State, z.ZodType][];
  const partialize = (state: State) =>
    Object.fromEntries(schemas.map(([key]) => [key, state[key]])) as Partial<State>;
  let known: unknown; // as this window last read or wrote it

  const storageOfAllWindows: WebStorage = {
    ...storage,
    setItem(key, text) {
      const own = JSON.parse(text) as Stored;
      const stored = isOneThing ? null : parse(storage.getItem(key));
      const isReadable = stored?.version === own.version;
      const state = isReadable ? withChanges(stored.state, known, own.state) : own.state;
      storage.setItem(key, JSON.stringify({ ...own, state }));
      known = own.state;
    },
  };

  return persist(begin, {
    name,
    version,
    migrate,
    partialize,
    storage: createJSONStorage(() => storageOfAllWindows),
    merge(stored, state) {
      const values = Object(stored) as Partial<State>;
      const fitting = schemas.flatMap(([key, schema]) => {
        const { data, success } = schema.safeParse(values[key]);
        return success && key in values ? [[key, data]] : [];
      });
      const merged = { ...state, ...(Object.fromEntries(fitting) as Partial<State>) };
      known = partialize(merged);
      return merged;
    },
  }) as StateCreator<State>;
}

type Stored = { state: unknown; version: number };

function parse(text: string | null) {
  try {
    return JSON.parse(text ?? 'null') as Stored | null;
  } catch {
    return null;
  }
}

/** What is stored, with what has changed in this window: whole values, or the entries of a record. */
function withChanges(stored: unknown, known: unknown, own: unknown, depth = 2): unknown {
  if (isSameJson(known, own)) return stored;
  if (depth === 0 || !isRecord(stored) || !isRecord(known) || !isRecord(own)) return own;
  const keys = Object.keys({ ...stored, ...known, ...own });
  return Object.fromEntries(
    keys.map((key) => [key, withChanges(stored[key], known[key], own[key], depth - 1)]),
  );
}
