/*
 * Shows the learning plan as a week or a month around one anchor day, with a goal filter above and
 * a tray of unplanned tasks below. The anchor comes from the address, so stepping, switching the
 * view and returning to today are all navigations, and the page draws whatever day results. Two
 * helpers compute title, previous and next for a period in the same shape, which lets the rest of
 * the page ignore which view is on. Only the choice of study-free days lives in local state, and
 * it is handed to the month view alone. The tray learns which days the week already shows; in the
 * month view it gets none.
 */
import { useElementScrollRestoration, useNavigate, useRouter } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Segmented } from '@veltrana/design-system/toggle-group';
import { tasksByDay } from '@veltrana/shared/planner/dayPlan';
import { addDays, type Day, firstOfMonth, isValidDay, weekDays } from '@veltrana/shared/planner/days';
import { formatDayFull, formatDayNumeric, formatMonthYear } from '@veltrana/shared/planner/formats';
import { CalendarRange } from 'lucide-react';
import { useEffectEvent, useLayoutEffect, useState } from 'react';

import { LERNPLANER_PATHS } from '@/lib/planner/paths';
import { useLernplanerView } from '@/lib/planner/queries';
import { useLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { restoreFocusAfterRemoval } from './frame/focusReturn';
import { LernplanerMain } from './frame/LernplanerMain';
import { LernplanerPageHeader } from './frame/LernplanerPageHeader';
import { PlanGoalFilter } from './plan/PlanGoalFilter';
import { PlanMonthView } from './plan/PlanMonthView';
import { PlanWeekView } from './plan/PlanWeekView';
import { StepNav } from './plan/StepNav';
import { UnplannedTray } from './plan/UnplannedTray';

type PlanView = 'monat' | 'woche';

const VIEWS: readonly { label: string; value: PlanView }[] = [
  { label: 'Woche', value: 'woche' },
  { label: 'Monat', value: 'monat' },
];

type PlanPageProps = {
  view: PlanView;
  /** A day of the week or month to show; without one, that of today. */
  ab?: Day;
};

export function PlanPage({ view, ab }: PlanPageProps) {
  const data = useLernplanerView();
  const byDay = tasksByDay(data);
  // The day comes from outside and may be missing or impossible, such as 2026-02-30; both lead to
  // today, so the helpers below receive a valid day.
  const anchor = ab !== undefined && isValidDay(ab) ? ab : data.today;
  const isMonth = view === 'monat';
  const periodAround = isMonth ? monthAround : weekAround;
  const range = useFreeRangeSelection();

  const router = useRouter();
  const navigate = useNavigate();
  // Today is left out of the address, so a link or reload on a later day shows the day that is
  // then current. The scroll position stays, since the page is still the same.
  function goTo(shown: PlanView, day: Day) {
    return navigate({
      to: shown === 'monat' ? LERNPLANER_PATHS.planMonat : LERNPLANER_PATHS.plan,
      search: day === data.today ? {} : { ab: day },
      resetScroll: false,
    });
  }
  function changeView(shown: PlanView) {
    // The other view brings a switch of its own.
    restoreFocusAfterRemoval(document.activeElement, () =>
      document.querySelector<HTMLElement>('[data-plan-view] [aria-checked=true]'),
    );
    // The anchor is kept, so a switch from the week of 12 February leads to February, and back to
    // that same week.
    void goTo(shown, anchor);
  }
  /** From where the last press leads, which may not be drawn yet. */
  function step(direction: 'next' | 'previous') {
    // Reading the router's latest location instead of the anchor makes quick presses add up: two
    // on "next" from 2 February lead to the 9th and then the 16th, even if the first week has not
    // been drawn.
    const { ab: day = data.today } = router.latestLocation.search;
    void goTo(view, periodAround(isValidDay(day) ? day : data.today)[direction]);
  }
  async function goToToday() {
    await goTo(view, data.today);
    // The navigation is awaited and a frame let pass, so that today's element can be in the
    // document. Without one nothing happens, and "nearest" leaves the page still if it is already
    // in view.
    requestAnimationFrame(() => findToday()?.scrollIntoView({ block: 'nearest' }));
  }
  useArrivalAtToday();

  return (
    <LernplanerMain width="wide">
      <LernplanerPageHeader
        eyebrow="Mein Plan"
        title={periodAround(anchor).title}
        actions={
          <>
            <div data-plan-view>
              <Segmented label="Ansicht" value={view} options={VIEWS} onChange={changeView} />
            </div>
            <StepNav
              backLabel={isMonth ? 'Vorheriger Monat' : 'Vorherige Woche'}
              nextLabel={isMonth ? 'Nächster Monat' : 'Nächste Woche'}
              onBack={() => step('previous')}
              onToday={() => void goToToday()}
              onNext={() => step('next')}
            />
          </>
        }
      />
      <div className="flex flex-col gap-4">
        <div className="flex flex-wrap items-center gap-x-4 gap-y-2 empty:hidden">
          <PlanGoalFilter data={data} />
          {isMonth && (
            <Button
              type="button"
              variant={range.rangeMode ? 'subtle' : 'secondary'}
              size="sm"
              className="sm:ml-auto"
              onClick={range.rangeMode ? range.onCancelRange : range.begin}
            >
              <CalendarRange aria-hidden />
              {range.rangeMode ? 'Auswahl abbrechen' : 'Lernfreie Tage eintragen'}
            </Button>
          )}
        </div>
        {isMonth ? (
          <PlanMonthView anchor={anchor} byDay={byDay} data={data} {...range} />
        ) : (
          <PlanWeekView anchor={anchor} byDay={byDay} data={data} />
        )}
      </div>
      <UnplannedTray data={data} shownDays={isMonth ? [] : weekDays(anchor)} />
    </LernplanerMain>
  );
}

const findToday = () => document.querySelector('[aria-current=date]');

/**
 * On phones the days stand one below the other, and nobody comes to see those that are over, unless the way back or a
 * link leads elsewhere on the page.
 */
function useArrivalAtToday() {
  const { latestLocation } = useRouter();
  const position = useElementScrollRestoration({ getElement: () => window });
  // An effect event reads the values of the current render without being a dependency, so the
  // effect below can keep its empty list and run on arrival only, not at every step through the
  // plan.
  const arrive = useEffectEvent(() => {
    // A remembered scroll position or a hash already says where to go, and scrolling to today
    // would override it.
    if (position || latestLocation.hash) return;
    requestAnimationFrame(() => {
      const today = findToday();
      // Scrolls only if today starts below the middle of the window: with a height of 800, a top
      // of 500 does and one of 300 does not.
      const isFarDown = today && today.getBoundingClientRect().top > window.innerHeight / 2;
      if (isFarDown) today.scrollIntoView({ block: 'nearest' });
    });
  });
  useLayoutEffect(() => arrive(), []);
}

function weekAround(anchor: Day) {
  // Stepping moves the anchor itself by seven days, so the weekday is kept. The title takes the
  // first and last of the week's seven days, for example "2.2. – 8.2.2026".
  const days = weekDays(anchor);
  return {
    title: `${formatDayNumeric(days[0]!)} – ${formatDayFull(days[6]!)}`,
    previous: addDays(anchor, -7),
    next: addDays(anchor, 7),
  };
}

function monthAround(anchor: Day) {
  // Both steps count from the first of the month. One day before it lies in the previous month,
  // and 32 days after it lie in the next, as no month has more than 31: 1 January leads to 2
  // February, 1 February to 5 March in a common year. Counted from 31 January instead, 32 days
  // would skip February.
  const first = firstOfMonth(anchor);
  return {
    title: formatMonthYear(anchor),
    previous: firstOfMonth(addDays(first, -1)),
    next: firstOfMonth(addDays(first, 32)),
  };
}

/** The first and the last day of a study-free period are picked one after the other; a dialog then takes them over. */
function useFreeRangeSelection() {
  const { openDialog } = useLernplanerUiActions();
  const [rangeMode, setRangeMode] = useState(false);
  const [rangeStart, setRangeStart] = useState<Day | null>(null);

  // Shared by cancelling and completing, so no start day is left over for the next selection.
  function end() {
    setRangeMode(false);
    setRangeStart(null);
  }
  function pick(day: Day) {
    // The first press only stores the start and stays in the mode.
    if (rangeStart === null) return setRangeStart(day);
    end();
    // Days are written as year, month, day, so sorting them as text sorts them by date: the 20th
    // and then the 12th give from 12 to 20. The same day pressed twice gives a period of one day.
    // rangeStart still holds its value here, because the reset takes effect with the next render.
    const [from, to] = [rangeStart, day].sort();
    openDialog('lernfreieTage', { from, to });
  }
  return { rangeMode, rangeStart, begin: () => setRangeMode(true), onCancelRange: end, onPickDay: pick };
}
