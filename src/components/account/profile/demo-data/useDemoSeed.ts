import { useIsMutating, useQuery } from '@tanstack/react-query';
import { isRunning } from '@veltrana/shared/account/demoSeed';

import { useRunDemoSeed } from '@/lib/account/mutations';
import { accountQueries } from '@/lib/account/queries';
import { api } from '@/lib/api';

const POLL_MS = 1_000;

/** Filling the account with demo data, and how far the last run came, also one from another window. */
export function useDemoSeed() {
  const isRequested = useIsMutating({ mutationKey: api.demoSeed.run.mutationKey() }) > 0;
  const run = useRunDemoSeed();
  const status = useQuery({
    ...accountQueries.demoSeedStatus(),
    staleTime: 0, // another window may have started a run
    refetchInterval: ({ state }) => !isRequested && isRunning(state.data?.lastRun) && POLL_MS,
  });
  return { isRequested, run, status };
}
