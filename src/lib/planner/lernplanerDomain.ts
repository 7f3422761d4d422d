import { api, queryClient } from '@/lib/api';

/** A calendar day: year, month and day, joined by hyphens. */
type PlanDay = string;

/** Today where the plan takes place, or here while no plan is known. */
export function readPlanToday(): PlanDay {
  const planner = queryClient.getQueryData(api.lernplaner.getAll.queryKey());
  return zonedDay(planner?.einstellungen.timeZone ?? browserTimeZone(), new Date());
}

export function dayRoute(day: PlanDay) {
  return { to: '/lernplaner/plan/tag/$date', params: { date: day } } as const;
}

function zonedDay(timeZone: string, instant: Date): PlanDay {
  return new Intl.DateTimeFormat('sv-SE', { timeZone }).format(instant); // Swedish dates are written this way
}

function browserTimeZone() {
  const { timeZone } = new Intl.DateTimeFormat().resolvedOptions();
  return timeZone === 'Etc/Unknown' ? 'Europe/Berlin' : timeZone;
}
