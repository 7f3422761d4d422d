/*
 * Shows the length of the streak and the state of each day of the week, with a hint on what a
 * streak is. One query feeds the figure, the days and the hint. The backend's words for a day's
 * state are translated here into those of the design system, and an outline of open days is handed
 * over for the time without data.
 */
import { Button } from '@veltrana/design-system/button';
import { StatStreakDays, StatUnit } from '@veltrana/design-system/stat-card';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import { pluralize } from '@veltrana/utils/pluralize';
import { Flame, Info } from 'lucide-react';
import type { ComponentProps } from 'react';

import { LoadedStat } from '@/components/page/LoadedStat';
import { useWeeklyStreak, type WeeklyStreak } from '@/lib/dashboard/queries';

import { WEEKDAY_NAMES, WEEKDAY_SHORT_NAMES } from './weekdays';

export function StreakCard({ orientation }: Pick<ComponentProps<typeof StatStreakDays>, 'orientation'>) {
  const query = useWeeklyStreak();
  // Taken from the time of the answer and not from the clock, so the marked day belongs to the
  // same moment as the week it is marked in.
  const today = WEEKDAY_SHORT_NAMES[new Date(query.dataUpdatedAt).getDay()];

  // An abbreviation missing from the list gives index -1 and so no name; the abbreviation then
  // stands in as the name. Today is found by comparing abbreviations, so the backend and the list
  // must spell them alike.
  return (
    <LoadedStat
      query={query}
      outline={WEEK_TO_COME}
      icon={Flame}
      label="Streak"
      size="lg"
      variant="title"
      info={<StreakInfo secondsToSatisfyDay={query.data?.secondsToSatisfyDay} />}
      value={({ daysInStreak }) => (
        <>
          {daysInStreak} <StatUnit>{daysInStreak === 1 ? 'Tag' : 'Tage'}</StatUnit>
        </>
      )}
    >
      {({ thisWeeksStreak }) => (
        <StatStreakDays
          orientation={orientation}
          days={thisWeeksStreak.map(({ day, isSatisfied }) => ({
            name: WEEKDAY_NAMES[WEEKDAY_SHORT_NAMES.findIndex((short) => short === day)] ?? day,
            short: day,
            state: DAY_STATES[isSatisfied] ?? 'missed',
            today: day === today,
          }))}
        />
      )}
    </LoadedStat>
  );
}

/**
 * Every day is possibly satisfied, which is drawn as open, so the outline claims no missed day.
 */
const WEEK_TO_COME: WeeklyStreak = {
  daysInStreak: 0,
  thisWeeksStreak: WEEKDAY_SHORT_NAMES.map((day) => ({ day, isSatisfied: 'possibly-satisfied' })),
};

/**
 * The keys are the states of the backend. A state without an entry here is drawn as missed by the
 * fallback at the lookup.
 */
const DAY_STATES = {
  satisfied: 'done',
  'not-satisfied': 'missed',
  'possibly-satisfied': 'open',
  mulligan: 'rest',
} as const;

/**
 * Compares with undefined and not for truth, so the sentence is left out only when the number is
 * unknown. The tooltip also opens on press, for devices without a pointer that hovers.
 */
function StreakInfo({ secondsToSatisfyDay }: Pick<WeeklyStreak, 'secondsToSatisfyDay'>) {
  return (
    <Tooltip opensOnPress>
      <TooltipTrigger asChild>
        <Button type="button" variant="ghost" size="icon-sm" aria-label="Was ist die Streak?">
          <Info />
        </Button>
      </TooltipTrigger>
      <TooltipContent>
        Deine Streak zeigt dir an, an welchen Tagen der Woche du deine Lernziele erreicht hast.
        {secondsToSatisfyDay !== undefined &&
          ` Dafür zählt ein Tag ab ${inMinutes(secondsToSatisfyDay)} Lernzeit.`}
      </TooltipContent>
    </Tooltip>
  );
}

/**
 * Rounds up so that the hint never promises too little: 600 seconds give 10 minutes, 601 give 11.
 */
function inMinutes(seconds: number) {
  return pluralize(Math.ceil(seconds / 60), 'Minute', 'Minuten');
}
