import { useQuery, useQueryClient } from '@tanstack/react-query';
import { StatCard, StatUnit, StatWeekBars } from '@veltrana/design-system/stat-card';
import { Clock } from 'lucide-react';
import { useState } from 'react';

import { isAwaited } from '@/lib/api/loadable';
import { nextAttemptAfterFailure } from '@/lib/api/queryClient';
import { dashboardQueries, findLastUsage, LEARNING_TIME_DAYS, usageSpan } from '@/lib/dashboard/queries';

import { WEEKDAY_NAMES, WEEKDAY_SHORT_NAMES } from './weekdays';

export function LearningTimeCard() {
  const { days, isLoading } = useDailyUsageTime();
  const minutesToday = Math.floor((days.at(-1)?.seconds ?? 0) / 60);

  return (
    <StatCard
      icon={Clock}
      label="Lernzeit heute"
      size="lg"
      variant="title"
      loading={isLoading}
      value={
        <>
          {Math.floor(minutesToday / 60)} <StatUnit>h</StatUnit> {minutesToday % 60} <StatUnit>min</StatUnit>
        </>
      }
    >
      <StatWeekBars
        label="Lernzeit der letzten sieben Tage in Minuten"
        days={days.map(({ date, seconds }) => {
          const minutes = Math.floor(seconds / 60);
          return {
            name: WEEKDAY_NAMES[date.getDay()] ?? '',
            short: WEEKDAY_SHORT_NAMES[date.getDay()] ?? '',
            value: minutes,
            text: String(minutes),
            spoken: `${minutes} Minuten`,
          };
        })}
      />
    </StatCard>
  );
}

type LearningTimeDay = { date: Date; seconds: number };

const REFETCH_INTERVAL_MS = 300_000;

/** The learning time of the last seven days, today last. */
function useDailyUsageTime() {
  const [span] = useState(() => usageSpan(new Date()));
  const client = useQueryClient();
  const query = useQuery({
    ...dashboardQueries.dailyUsageTime(span),
    // Each visit asks about a span of its own, and begins with what the last one knew.
    initialData: () => findLastUsage(client),
    refetchOnMount: 'always',
    refetchOnWindowFocus: 'always',
    refetchInterval: (usage) => nextAttemptAfterFailure(usage) || REFETCH_INTERVAL_MS,
  });

  const { data = [] } = query;
  const days = Array.from({ length: LEARNING_TIME_DAYS }, (_, index): LearningTimeDay => {
    const date = new Date(span.start);
    date.setDate(date.getDate() + index);
    const usage = data.find((day) => day.date.getDate() === date.getDate());
    return { date, seconds: usage?.totalUsage ?? 0 };
  });
  return { days, isLoading: isAwaited(query) };
}
