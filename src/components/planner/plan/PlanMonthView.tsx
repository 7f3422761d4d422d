import { Button } from '@veltrana/design-system/button';
import { Card } from '@veltrana/design-system/card';
import type { TasksByDay } from '@veltrana/shared/planner/dayPlan';
import { type Day, dayMonth, monthGridDays } from '@veltrana/shared/planner/days';
import { formatDayShort, WEEKDAY_SHORT } from '@veltrana/shared/planner/formats';
import { activeGoalIds } from '@veltrana/shared/planner/goals';
import type { LernplanerView } from '@veltrana/shared/planner/view';
import { CalendarDays, Check } from 'lucide-react';
import type { ReactNode } from 'react';

import { Notice } from '@/components/page/Notice';
import { useGoalFilter, useLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { Dot } from '../kit/Dot';
import { MonthDay } from './MonthDay';

type PlanMonthViewProps = {
  anchor: Day;
  byDay: TasksByDay;
  data: LernplanerView;
  /** The days of a study-free period are being picked, and its first one has been. */
  rangeMode: boolean;
  rangeStart: Day | null;
  onCancelRange: () => void;
  onPickDay: (day: Day) => void;
};

export function PlanMonthView(props: PlanMonthViewProps) {
  const { anchor, byDay, data, rangeMode, rangeStart, onPickDay } = props;
  const filter = activeGoalIds(data, useGoalFilter());

  return (
    <section aria-label="Monat" className="flex flex-col gap-4">
      {rangeMode && <RangeNotice {...props} />}
      <Card size="sm" className="gap-0 overflow-hidden py-0">
        <div aria-hidden className="border-subtle grid grid-cols-7 border-b">
          {WEEKDAY_SHORT.map((weekday) => (
            <span key={weekday} className="text-muted-foreground py-2 text-center text-xs">
              {weekday}
            </span>
          ))}
        </div>
        {/* On paper its ground would fill what the last week leaves of a sheet. */}
        <div className="bg-border print:*:outline-border grid grid-cols-7 gap-px print:bg-transparent print:*:outline forced-colors:bg-[CanvasText]">
          {monthGridDays(anchor).map((day) => (
            <MonthDay
              key={day}
              day={day}
              isInMonth={dayMonth(day) === dayMonth(anchor)}
              byDay={byDay}
              data={data}
              filter={filter}
              isRangeStart={day === rangeStart}
              onPick={rangeMode ? onPickDay : undefined}
            />
          ))}
        </div>
      </Card>
      <MonthLegend />
    </section>
  );
}

function RangeNotice({ rangeStart, onCancelRange }: PlanMonthViewProps) {
  const { openDialog } = useLernplanerUiActions();
  return (
    <Notice
      variant="slate"
      icon={CalendarDays}
      title="Zeitraum als frei markieren"
      actions={
        <Button
          type="button"
          variant="secondary"
          size="sm"
          onClick={() => {
            onCancelRange();
            openDialog('lernfreieTage', {});
          }}
        >
          Im Dialog wählen
        </Button>
      }
    >
      {/* On phones the second one takes two lines, and must not move the days between the two presses. */}
      <span className="block max-sm:min-h-[2lh]">
        {rangeStart
          ? `Start ${formatDayShort(rangeStart)} gewählt. Jetzt den letzten freien Tag wählen.`
          : 'Wähle den ersten freien Tag im Raster.'}
      </span>
    </Notice>
  );
}

const LEGEND: readonly { label: string; sign: ReactNode }[] = [
  { label: 'Termin', sign: <Dot className="bg-apricot" /> },
  { label: 'erledigt', sign: <Check aria-hidden className="text-clover-icon size-3.5" /> },
  {
    label: 'eingeplant',
    sign: (
      <span
        aria-hidden
        className="bg-slate h-1 w-4 rounded-full forced-color-adjust-none forced-colors:bg-[SelectedItem]"
      />
    ),
  },
  { label: 'verpasst', sign: <Dot className="bg-scarlet" /> },
  { label: 'lernfrei', sign: <span aria-hidden className="bg-muted size-3.5 rounded-sm border" /> },
  {
    label: 'Zeitpuffer',
    sign: <span aria-hidden className="bg-border h-1 w-4 rounded-full forced-color-adjust-none" />,
  },
];

function MonthLegend() {
  return (
    <ul className="text-muted-foreground flex flex-wrap items-center gap-x-4 gap-y-1 text-xs">
      {LEGEND.map(({ label, sign }) => (
        <li key={label} className="flex items-center gap-1.5">
          {sign}
          {label}
        </li>
      ))}
      <li>Punkte: Aufgaben je Lernziel</li>
    </ul>
  );
}
