import { useSyncExternalStore } from 'react';

import { unsavedTexts } from '@/lib/unsavedTexts';

import { createUserStore } from './userStore';

export type UnsentToDo = {
  id: string;
  title: string;
  /** How many were called the same before it: by one more it is found in the plan, whatever id it has there. */
  namesakes?: number;
};

const PLACES = 'unsent-to-do:';

/** The others have failed, or were left behind by an earlier page. */
export const useToDosOnTheirWay = createUserStore<{ ids: readonly string[] }>(() => ({ ids: [] }));

const { setState } = useToDosOnTheirWay;

/** To-dos that somebody has entered and the backend has not stored yet. */
export const unsentToDos = {
  /** The newest first. */
  read: () => unsavedTexts.readAll<UnsentToDo>(PLACES),

  /** Keeps it until it is stored; `store` tells of a failure. */
  async send(toDo: UnsentToDo, store: () => Promise<unknown>) {
    const place = PLACES + toDo.id;
    unsavedTexts.keep(place, () => toDo);
    setState(({ ids }) => ({ ids: [...ids, toDo.id] }));
    await unsavedTexts.send(place, () =>
      store().then(
        () => true,
        () => false,
      ),
    );
    setState(({ ids }) => ({ ids: ids.filter((id) => id !== toDo.id) }));
  },

  /** In all windows, as if it had been stored. */
  drop: (toDoId: string) => unsavedTexts.send(PLACES + toDoId, () => Promise.resolve()),
};

export function useUnsentToDos() {
  useToDosOnTheirWay(); // the next one shows at once
  const toDos = useSyncExternalStore(unsavedTexts.follow, () => JSON.stringify(unsentToDos.read()));
  return JSON.parse(toDos) as UnsentToDo[];
}
