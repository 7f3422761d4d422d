import { useSuspenseQuery } from '@tanstack/react-query';
import type { Day } from '@veltrana/shared/planner/days';
import type { LernplanerData } from '@veltrana/shared/planner/records';
import { zonedDay } from '@veltrana/shared/planner/timeZones';
import {
  goalById,
  hasOpenableContent,
  isGoalActive,
  isGoalTaskInSelectedPackage,
  materialName,
  type LernplanerView,
  type PlannerTask,
  taskById,
  toLernplanerView,
} from '@veltrana/shared/planner/view';
import { useSyncExternalStore } from 'react';

import { api, CHANGES_ELSEWHERE, queryClient } from '@/lib/api';

import { todayStoreOf } from './todayStore';

/** The whole planner of a user; all that follows reads this one entry. */
export const lernplanerQueryOptions = api.lernplaner.getAll.queryOptions(undefined, CHANGES_ELSEWHERE);

/** The planner as it is now, for what runs outside of rendering: after a write, for example. */
export function readLernplanerData(): LernplanerView {
  const data = queryClient.getQueryData(lernplanerQueryOptions.queryKey);
  if (!data) {
    throw new Error(
      'readLernplanerData: lernplaner.getAll ist noch nicht im Cache. Die Route muss die Query vorher laden.',
    );
  }
  return toLernplanerView(data, zonedDay(data.einstellungen.timeZone));
}

export function useLernplanerView(): LernplanerView {
  const today = usePlanToday();
  const { data } = useSuspenseQuery(lernplanerQueryOptions);
  return toLernplanerView(data, today);
}

/** @public */
export function useLernziel(id: string | null | undefined) {
  return useFromView((view) => goalById(view, id));
}

export function useAufgabe(id: string | null | undefined) {
  return useFromView((view) => taskById(view, id));
}

export function useHasActiveGoals() {
  return useFromView((view) => view.lernziele.some((goal) => isGoalActive(view, goal)));
}

export function useHasOpenableContent(task: PlannerTask) {
  return useFromView((view) => hasOpenableContent(view, task));
}

export function useMaterialName(task: PlannerTask) {
  return useFromView((view) => materialName(view, task));
}

export function useIsGoalTaskInSelectedPackage(task: PlannerTask) {
  return useFromView((view) => isGoalTaskInSelectedPackage(view, task));
}

export function useLernplanerConfigured() {
  return useFromRecord(({ einstellungen }) => einstellungen.configured);
}

export function usePlanTimeZone() {
  return useFromRecord(({ einstellungen }) => einstellungen.timeZone);
}

/** Today where the plan takes place, also for those who are still up at midnight. */
export function usePlanToday(): Day {
  const { getSnapshot, subscribe } = todayStoreOf(usePlanTimeZone());
  return useSyncExternalStore(subscribe, getSnapshot);
}

function useFromView<Value>(select: (view: LernplanerView) => Value): Value {
  const today = usePlanToday();
  return useFromRecord((data) => select(toLernplanerView(data, today)));
}

/** Renders again only when the selected value changes. */
function useFromRecord<Value>(select: (data: LernplanerData) => Value): Value {
  // In a list, as a value that isn't there would count as a plan never read: the next failed look at it ended the page.
  const { data } = useSuspenseQuery({ ...lernplanerQueryOptions, select: (plan) => [select(plan)] as const });
  return data[0];
}
