import {
  dayCapacity,
  dayGoalMarkers,
  dayHasEstimate,
  dayKind,
  dayLoadMinutes,
  loadStatus,
  type TasksByDay,
} from '@veltrana/shared/planner/dayPlan';
import type { Day } from '@veltrana/shared/planner/days';
import type { LernplanerView } from '@veltrana/shared/planner/view';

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
