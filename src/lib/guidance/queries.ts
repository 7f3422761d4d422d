import type { inferOutput } from '@trpc/tanstack-react-query';

import { api } from '@/lib/api';
import { nextAttemptAfterFailure } from '@/lib/api/queryClient';

export type SystemMessage = inferOutput<
  typeof api.systemMessages.getSystemMessages
>['unseenMessages'][number];

const A_DAY_MS = 86_400_000;
const A_MINUTE_MS = 60_000;

export const guidanceQueries = {
  systemMessages: () =>
    api.systemMessages.getSystemMessages.queryOptions(undefined, {
      // A falsy result from nextAttemptAfterFailure falls back to the daily interval.
      refetchInterval: (messages) => nextAttemptAfterFailure(messages) || A_DAY_MS,
    }),

  /** In seconds; asked for again until it reaches the given time. */
  totalUsageTime: (until: number) =>
    api.userActivity.getTotalUsageTime.queryOptions(undefined, {
      // With `until` at 600, a reading of 540 is repeated after a minute and one of 600 ends the
      // polling. Missing data counts as 0.
      refetchInterval: ({ state: { data = 0 } }) => (data < until ? A_MINUTE_MS : false),
    }),
};
