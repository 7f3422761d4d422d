import type { Day } from '@veltrana/shared/planner/days';
import { browserTimeZone, zonedDay } from '@veltrana/shared/planner/timeZones';

import { api, queryClient } from '@/lib/api';

/** Today where the plan takes place, or here while no plan is known. */
export function readPlanToday(): Day {
  const planner = queryClient.getQueryData(api.lernplaner.getAll.queryKey());
  return zonedDay(planner?.einstellungen.timeZone ?? browserTimeZone());
}
