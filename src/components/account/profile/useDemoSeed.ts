import { useIsMutating, useQuery } from '@tanstack/react-query';

import { countEntries, isRunning } from '@/lib/account/demoSeed';
import { api, queryClient } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';
import { toast } from '@/lib/errorHandling/toast';

const POLL_MS = 1_000;

const useRunDemoSeed = createMutation(api.demoSeed.run, {
  toast: { mode: 'silent' }, // the dialog says what went wrong
  async onSuccess({ lastRun }) {
    await queryClient.prefetchQuery(api.users.getUserDetails.queryOptions(undefined, { staleTime: 0 }));
    await queryClient.invalidateQueries();
    toast.success('Seed-Lauf abgeschlossen', {
      description: `${countEntries(lastRun)} Demo-Einträge erstellt.`,
    });
  },
  onError: () => void queryClient.invalidateQueries({ queryKey: api.demoSeed.status.queryKey() }),
});

/** Filling the account with demo data, and how far the last run came, also one from another window. */
export function useDemoSeed() {
  const isRequested = useIsMutating({ mutationKey: api.demoSeed.run.mutationKey() }) > 0;
  const run = useRunDemoSeed();
  const status = useQuery(
    api.demoSeed.status.queryOptions(undefined, {
      staleTime: 0, // another window may have started a run
      refetchInterval: ({ state }) => !isRequested && isRunning(state.data?.lastRun) && POLL_MS,
    }),
  );
  return { isRequested, run, status };
}
