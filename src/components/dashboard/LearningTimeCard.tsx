/*
 * Shows today's learning time as a figure and the last seven days as bars. The query answers with
 * usage per day, and a select step turns it into a complete row of days, oldest first, with zeros
 * for days without an entry. Both the figure and the bars read that row, so they rely on today
 * being its last element.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query';
import { StatUnit, StatWeekBars } from '@veltrana/design-system/stat-card';
import { pluralize } from '@veltrana/utils/pluralize';
import { Clock } from 'lucide-react';
import { useState } from 'react';

import { LoadedStat } from '@/components/page/LoadedStat';
import { nextAttemptAfterFailure } from '@/lib/api/queryClient';
import { dashboardQueries, findLastUsage, LEARNING_TIME_DAYS, usageSpan } from '@/lib/dashboard/queries';

import { WEEKDAY_NAMES, WEEKDAY_SHORT_NAMES } from './weekdays';

export function LearningTimeCard() {
  return (
    <LoadedStat
      query={useDailyUsageTime()}
      outline={NO_LEARNING_TIME}
      icon={Clock}
      label="Lernzeit heute"
      size="lg"
      variant="title"
      value={(days) => {
        // The last day is today. 5400 seconds become 90 minutes and are shown as 1 h 30 min;
        // started minutes are dropped, and an empty list gives 0.
        const minutesToday = Math.floor((days.at(-1)?.seconds ?? 0) / 60);
        return (
          <>
            {Math.floor(minutesToday / 60)} <StatUnit>h</StatUnit> {minutesToday % 60}{' '}
            <StatUnit>min</StatUnit>
          </>
        );
      }}
    >
      {(days) => (
        <StatWeekBars
          label="Lernzeit der letzten sieben Tage in Minuten"
          days={days.map(({ date, seconds }) => {
            // Rounded down like the figure above, so today's bar and the figure agree. getDay
            // counts from Sunday as 0, and the name lists must follow that order.
            const minutes = Math.floor(seconds / 60);
            return {
              name: WEEKDAY_NAMES[date.getDay()] ?? '',
              short: WEEKDAY_SHORT_NAMES[date.getDay()] ?? '',
              value: minutes,
              text: String(minutes),
              spoken: pluralize(minutes, 'Minute', 'Minuten'),
            };
          })}
        />
      )}
    </LoadedStat>
  );
}

const REFETCH_INTERVAL_MS = 300_000;

/** The learning time of the last seven days, today last. */
function useDailyUsageTime() {
  // Worked out once per mount. A new span on each render could change the query with it and start
  // another request.
  const [span] = useState(() => usageSpan(new Date()));
  const client = useQueryClient();
  return useQuery({
    ...dashboardQueries.dailyUsageTime(span),
    // Each visit asks about a span of its own, and begins with what the last one knew.
    initialData: () => findLastUsage(client),
    refetchOnMount: 'always',
    refetchOnWindowFocus: 'always',
    // The delay after a failure goes first; when it gives 0 or nothing, the usual five minutes
    // apply.
    refetchInterval: (usage) => nextAttemptAfterFailure(usage) || REFETCH_INTERVAL_MS,
    select: (usage) => learningTimeDays(span.start, usage),
  });
}

type LearningTimeDay = { date: Date; seconds: number };

function learningTimeDays(start: Date, usage: readonly { date: Date; totalUsage: number }[]) {
  return Array.from({ length: LEARNING_TIME_DAYS }, (_, index): LearningTimeDay => {
    // Copied, because setDate changes the date in place and start is used again for each index.
    const date = new Date(start);
    // setDate carries over the end of a month: 29 December plus 3 gives 1 January.
    date.setDate(date.getDate() + index);
    // Compares the day of the month alone, so the usage must not span more than 28 days in a row,
    // or two entries could match.
    const used = usage.find((day) => day.date.getDate() === date.getDate());
    return { date, seconds: used?.totalUsage ?? 0 };
  });
}

/**
 * Only an outline: the dates count from the epoch, and every day has 0 seconds.
 */
const NO_LEARNING_TIME = learningTimeDays(new Date(0), []);
