import { useRouter } from '@tanstack/react-router';

import { goalRoute, LERNPLANER_PATHS, lernpaketRoute } from '@/lib/planner/paths';

/** After a deletion: leads away from the page of what is gone, unless people have left it by themselves. */
export function useLeavePageOf() {
  const router = useRouter();
  return {
    leaveGoal: (lernzielId: string) => {
      if (!router.matchRoute(goalRoute(lernzielId), { fuzzy: true })) return;
      void router.navigate({ to: LERNPLANER_PATHS.ziele, replace: true });
    },
    leavePackage: ({ id, lernzielId }: { id: string; lernzielId: string }) => {
      if (!router.matchRoute(lernpaketRoute(lernzielId, id))) return;
      void router.navigate({ ...goalRoute(lernzielId), replace: true });
    },
  };
}
