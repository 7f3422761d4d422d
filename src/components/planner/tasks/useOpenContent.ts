import { useRouter } from '@tanstack/react-router';
import { lernpaketById, type PlannerTask } from '@veltrana/shared/planner/view';

import { toast } from '@/lib/errorHandling/toast';
import { taskContentRoute } from '@/lib/planner/paths';
import { readLernplanerData } from '@/lib/planner/queries';
import { lernplanSearchParams } from '@/lib/planner/search';
import { useLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { useLernplanerActions } from '../kit/useLernplanerActions';

/** Begins a task: opens its content, which knows the way back. */
export function useOpenContent() {
  const router = useRouter();
  const { startTask } = useLernplanerActions();
  const { closeTask } = useLernplanerUiActions();

  return (task: PlannerTask) => {
    const route = taskContentRoute(task, lernpaketById(readLernplanerData(), task.lernpaketId));
    if (!route) {
      toast('Inhalt nicht gefunden');
      return;
    }
    void startTask(task.id);
    closeTask();
    const search = lernplanSearchParams(task.id, router.state.location.pathname);
    void router.navigate({ ...route, search });
  };
}
