import { isMaterialTask, type PlannerTask, taskById } from '@veltrana/shared/planner/view';

import { toast } from '@/lib/errorHandling/toast';
import { readLernplanerData } from '@/lib/planner/queries';
import { useLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { useLernplanerActions } from '../kit/useLernplanerActions';

const DURATION_QUESTION_MS = 10_000;

/** Ticks a task off, or takes that back. Of own material, only the student knows how long it took. */
export function useToggleTaskDone() {
  const { toggleTaskDone } = useLernplanerActions();
  const { openTask } = useLernplanerUiActions();

  async function toggle(task: PlannerTask) {
    const isAskedForDuration = task.status === 'offen' && isMaterialTask(readLernplanerData(), task);
    if (!(await toggleTaskDone(task.id)) || !isAskedForDuration) return;
    if (taskById(readLernplanerData(), task.id)?.status !== 'erledigt') return; // taken back meanwhile

    toast('Erledigt · Wie lange hast du gebraucht?', {
      duration: DURATION_QUESTION_MS,
      action: {
        label: 'Dauer angeben',
        onClick: ({ currentTarget }) => {
          currentTarget.blur(); // a toast gives the focus back when it loses it: later, it would take it from the field
          openTask(task.id, { focus: 'duration' });
        },
      },
    });
  }
  return (task: PlannerTask) => void toggle(task);
}
