import { z } from 'zod';

import { USER_STORAGE_KEYS } from '@/lib/userData';

import { createUserStore } from './userStore';

const toDoSchema = z.object({
  id: z.string(),
  title: z.string(),
  /** How many were called the same before it: by one more it is found in the plan, whatever id it has there. */
  namesakes: z.number().optional(),
});
export type UnsentToDo = z.infer<typeof toDoSchema>;

type UnsentToDos = {
  toDos: UnsentToDo[]; // the newest first
  onTheirWay: string[]; // ids; the others have failed, or were left behind by an earlier page
};

/** To-dos that somebody has entered and the backend has not stored yet. */
export const useUnsentToDosStore = createUserStore<UnsentToDos>(() => ({ toDos: [], onTheirWay: [] }), {
  name: USER_STORAGE_KEYS.unsentToDos,
  keep: { toDos: z.array(toDoSchema) },
  isShared: true,
});

const { setState } = useUnsentToDosStore;

export const unsentToDos = {
  /** Keeps it until it is stored; `store` tells of a failure. */
  async send(toDo: UnsentToDo, store: () => Promise<unknown>) {
    setState(({ onTheirWay, toDos }) => ({
      toDos: toDos.some(({ id }) => id === toDo.id) ? toDos : [toDo, ...toDos],
      onTheirWay: [...onTheirWay, toDo.id],
    }));
    const isStored = await store().then(
      () => true,
      () => false,
    );
    setState(({ onTheirWay }) => ({ onTheirWay: onTheirWay.filter((id) => id !== toDo.id) }));
    if (isStored) unsentToDos.drop(toDo.id);
  },

  drop(toDoId: string) {
    setState(({ toDos }) => ({ toDos: toDos.filter(({ id }) => id !== toDoId) }));
  },
};
