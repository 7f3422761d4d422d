import { useNavigateFrom } from '@/hooks/useNavigateFrom';
import { goalRoute, LERNPLANER_PATHS, lernpaketRoute } from '@/lib/planner/paths';

/** After a deletion: leads away from the page of what is gone, and from those below it. */
export function useLeavePageOf() {
  const navigateFrom = useNavigateFrom();
  return {
    leaveGoal: (lernzielId: string) =>
      navigateFrom(goalRoute(lernzielId), { to: LERNPLANER_PATHS.ziele, replace: true }),
    leavePackage: ({ id, lernzielId }: { id: string; lernzielId: string }) =>
      navigateFrom(lernpaketRoute(lernzielId, id), { ...goalRoute(lernzielId), replace: true }),
  };
}
