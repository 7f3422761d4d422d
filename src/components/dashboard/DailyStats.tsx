/*
 * Puts each card into an error boundary of its own, so that one failing leaves the other in place.
 */
import { type ComponentProps, Fragment } from 'react';

import { ErrorBoundary } from '@/components/errors/ErrorBoundary';
import { useToday } from '@/hooks/usePassingTime';

import { LearningTimeCard } from './LearningTimeCard';
import { StreakCard } from './StreakCard';

/** Learning time and streak, which begin anew on a new day. */
export function DailyStats(props: ComponentProps<typeof StreakCard>) {
  // A changed key makes React mount both cards afresh, which discards the state they held.
  return (
    <Fragment key={useToday()}>
      <ErrorBoundary name="learning-time">
        <LearningTimeCard />
      </ErrorBoundary>
      <ErrorBoundary name="streak">
        <StreakCard {...props} />
      </ErrorBoundary>
    </Fragment>
  );
}
