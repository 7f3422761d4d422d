import { type UnsentToDo, unsentToDos } from '@/stores/unsentToDos.store';

import { useLernplanerActions } from '../kit/useLernplanerActions';

export function useSendToDo() {
  const { addTask } = useLernplanerActions();
  return (toDo: UnsentToDo) =>
    void unsentToDos.send(toDo, () => addTask({ minutes: 0, title: toDo.title }, toDo.id));
}
