import {
  dayCapacity,
  dayGoalMarkers,
  dayHasEstimate,
  dayKind,
  dayLoadMinutes,
  loadStatus,
  type TasksByDay,
  tasksOnDay,
} from '@veltrana/shared/planner/dayPlan';
import type { Day } from '@veltrana/shared/planner/days';
import { isSameList, type LernplanerView } from '@veltrana/shared/planner/view';

type DayProps = {
  day: Day;
  byDay: TasksByDay;
  data: LernplanerView;
  /** The goals whose tasks are listed; none means all. */
  filter: readonly string[];
};

/** For `memo`: a change on one day leaves the others as they are drawn. */
export function isSameDay<Props extends DayProps>(
  { byDay, data, filter, ...before }: Props,
  { byDay: nextByDay, data: nextData, filter: nextFilter, ...after }: Props,
) {
  return (
    isSameList(tasksOnDay(data, before.day, byDay), tasksOnDay(nextData, after.day, nextByDay)) &&
    data.today === nextData.today &&
    data.lernziele === nextData.lernziele &&
    data.einstellungen === nextData.einstellungen &&
    isSameList(filter, nextFilter) &&
    isSameList(Object.values(before), Object.values(after))
  );
}

/** What week, month and day page say about a day. */
export function dayFacts(data: LernplanerView, day: Day, byDay: TasksByDay) {
  const capacity = dayCapacity(data.einstellungen, day);
  const load = dayLoadMinutes(data, day, byDay);
  const markers = dayGoalMarkers(data, day);
  return {
    capacity,
    load,
    isEstimated: dayHasEstimate(data, day, byDay),
    kind: dayKind(data.einstellungen, day),
    status: loadStatus(load, capacity),
    markers,
    targetGoal: markers.find(({ kind }) => kind === 'ziel')?.goal,
    isPast: day < data.today,
    isToday: day === data.today,
  };
}
