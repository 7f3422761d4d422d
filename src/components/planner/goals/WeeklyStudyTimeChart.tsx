/*
 * Draws a column for each week of a goal, followed by a marker for the target date. All columns
 * share one scale, set by the fullest week, so their heights can be compared. Within a column the
 * bar's own background stands for planned time, and the done and missed parts are laid over it.
 * The current week is marked with aria-current, which the scrolling on mount also looks for.
 */
import { Card, CardContent } from '@veltrana/design-system/card';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { weekStart } from '@veltrana/shared/planner/days';
import {
  approxPrefix,
  formatDayNumeric,
  formatDuration,
  formatDurationShort,
} from '@veltrana/shared/planner/formats';
import { goalWeeks, type WeekStats } from '@veltrana/shared/planner/goals';
import type { Lernziel } from '@veltrana/shared/planner/records';
import type { LernplanerView } from '@veltrana/shared/planner/view';
import { Flag } from 'lucide-react';

import { Dot } from '../kit/Dot';
import { PlannerCard } from '../kit/PlannerCard';

/**
 * Keeps small amounts from filling the chart: if the fullest week has 30 minutes, its bar gets
 * half the height, 60 of 120 pixels. It also keeps the scale above zero, by which the heights are
 * divided.
 */
const WEEK_CHART_MIN_MINUTES = 60;

/** The study time of each week until the goal's target date. */
export function WeeklyStudyTimeChart({ data, goal }: { data: LernplanerView; goal: Lernziel }) {
  const weeks = goalWeeks(data, goal);
  if (weeks.length === 0) return null;
  const scale = Math.max(WEEK_CHART_MIN_MINUTES, ...weeks.map(({ total }) => total));
  // Weeks are known by their first day, so today is brought to that form before the comparison; if
  // the goal's weeks leave out the present one, no column is marked.
  const thisWeek = weekStart(data.today);

  return (
    <Card size="sm">
      <PlannerCard title="Lernzeit im Überblick" meta="Eingeplante Lernzeit pro Woche">
        <Legend className="max-sm:hidden" />
      </PlannerCard>
      <CardContent className="flex flex-col gap-3">
        <div ref={showThisWeek} className="scroll-fade-x -m-1 flex items-end gap-1 overflow-x-auto p-1">
          {weeks.map((week) => (
            <WeekColumn key={week.week} week={week} scale={scale} isCurrent={week.week === thisWeek} />
          ))}
          <TargetMarker goal={goal} />
        </div>
        <Legend className="sm:hidden" />
      </CardContent>
    </Card>
  );
}

/** Where the page is too narrow for all weeks, it begins with the last one that is over. */
function showThisWeek(row: HTMLElement | null) {
  // Used as a ref callback, so row is null when the chart goes away. As a function at module level
  // it stays the same between renders, and React does not call it again and undo the reader's
  // scrolling.
  const week = row?.querySelector<HTMLElement>('[aria-current]');
  // Missing when the current week is the first column; the row then stays at its start.
  const lastWeek = week?.previousElementSibling;
  // The subtraction turns the column's offset into one within the row, given that both are
  // measured from the same ancestor: 300 less 20 scrolls by 280.
  if (row && lastWeek instanceof HTMLElement) row.scrollLeft = lastWeek.offsetLeft - row.offsetLeft;
}

/**
 * The colours have to match those that WeekColumn gives its bar: clover for done, scarlet for
 * missed, and the background for the rest.
 */
const LEGEND = [
  { label: 'erledigt', className: 'bg-clover' },
  { label: 'eingeplant', className: 'bg-accent-active' },
  { label: 'verpasst', className: 'bg-scarlet' },
];

/**
 * Rendered twice by the chart, beside the title and below the columns; the class passed in hides
 * one of them at each screen width.
 */
function Legend({ className }: { className: string }) {
  return (
    <ul className={mergeClassNames('text-muted-foreground flex gap-4 text-xs', className)}>
      {LEGEND.map(({ label, className: dot }) => (
        <li key={label} className="flex items-center gap-1.5">
          <Dot className={mergeClassNames('size-2', dot)} />
          {label}
        </li>
      ))}
    </ul>
  );
}

type WeekColumnProps = { week: WeekStats; scale: number; isCurrent: boolean };

function WeekColumn({ week, scale, isCurrent }: WeekColumnProps) {
  const { done, missed, total } = week;
  const date = formatDayNumeric(week.week);
  const prefix = approxPrefix(week.totalEstimated);
  // Heights are shares of the week's bar, not of the chart. With 120 minutes in total, 45 done and
  // 30 missed give 37.5% and 25%, and the background left over is what is still planned. An empty
  // week would divide zero by zero, hence the check.
  const share = (minutes: number) => ({ height: `${total === 0 ? 0 : (100 * minutes) / total}%` });

  return (
    <Tooltip opensOnPress>
      <TooltipTrigger
        type="button"
        aria-current={isCurrent ? 'date' : undefined}
        className={mergeClassNames(
          'flex min-w-11 flex-1 flex-col items-center gap-1.5 rounded-md text-xs tabular-nums',
          'outline-ring focus-visible:outline-2',
          isCurrent ? 'font-bold' : 'text-muted-foreground',
        )}
      >
        <span className="flex h-36 w-full flex-col items-center justify-end gap-1">
          <span className="whitespace-nowrap">{total > 0 && prefix + formatDurationShort(total)}</span>
          <span
            aria-hidden
            className={mergeClassNames(
              'bg-accent-active flex w-full max-w-10 flex-col-reverse overflow-hidden rounded-sm forced-color-adjust-none',
              total > 0 && 'min-h-1',
              isCurrent && total > 0 && 'ring-2 ring-ring ring-offset-2 ring-offset-card',
            )}
            style={{ height: `${(CHART_HEIGHT * total) / scale}px` }}
          >
            <span className="bg-clover w-full" style={share(done)} />
            <span className="bg-scarlet w-full" style={share(missed)} />
          </span>
        </span>
        {date}
      </TooltipTrigger>
      <TooltipContent>{`Woche ab ${date} · ${prefix}${formatDuration(total)}`}</TooltipContent>
    </Tooltip>
  );
}

/**
 * In pixels, and less than the h-36 of the column, so that the duration still fits above the
 * tallest bar.
 */
const CHART_HEIGHT = 120;

/**
 * Screen readers get one phrase with the date, and the flag, line and visible date are hidden from
 * them so that it is not read twice.
 */
function TargetMarker({ goal: { targetDate } }: { goal: Lernziel }) {
  const date = formatDayNumeric(targetDate);
  return (
    <div className="text-muted-foreground flex min-w-11 flex-col items-center gap-1.5 text-xs tabular-nums">
      <span className="sr-only">Zieldatum {date}</span>
      <span aria-hidden className="flex h-36 flex-col items-center gap-1">
        <span className="flex items-center gap-1">
          <Flag className="text-icon size-3.5" />
          Ziel
        </span>
        <span className="border-input flex-1 border-l border-dashed" />
      </span>
      <span aria-hidden>{date}</span>
    </div>
  );
}
