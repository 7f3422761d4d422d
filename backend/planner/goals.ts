import type { Day } from '@veltrana/shared/planner/days';
import { GOAL_COLORS } from '@veltrana/shared/planner/goalColors';
import type { LernplanerData, Lernziel } from '@veltrana/shared/planner/records';

export type GoalFields = Pick<Lernziel, 'bufferDays' | 'name' | 'startFrom' | 'targetDate'>;

export function addGoal(plan: LernplanerData, id: string, fields: GoalFields): LernplanerData {
  const goal: Lernziel = {
    ...fields,
    id,
    color: nextColor(plan.lernziele),
    status: 'aktiv',
    completedOn: null,
  };
  return { ...plan, lernziele: [...plan.lernziele, goal] };
}

/** The first that no goal has, or the one that the fewest have. */
function nextColor(goals: readonly Lernziel[]) {
  const uses = (key: string) => goals.filter(({ color }) => color === key).length;
  return Object.keys(GOAL_COLORS).reduce((best, key) => (uses(key) < uses(best) ? key : best));
}

export function changeGoal(plan: LernplanerData, id: string, fields: Partial<Lernziel>): LernplanerData {
  return {
    ...plan,
    lernziele: plan.lernziele.map((goal) => (goal.id === id ? { ...goal, ...fields } : goal)),
  };
}

export function endGoal(
  plan: LernplanerData,
  id: string,
  status: 'abgeschlossen' | 'archiviert',
  today: Day,
) {
  return changeGoal(plan, id, status === 'abgeschlossen' ? { status, completedOn: today } : { status });
}

export function restoreGoal(plan: LernplanerData, id: string) {
  return changeGoal(plan, id, { status: 'aktiv', completedOn: null });
}

/** Takes its packages and tasks along. */
export function deleteGoal(plan: LernplanerData, goalId: string): LernplanerData {
  return {
    ...plan,
    lernziele: plan.lernziele.filter(({ id }) => id !== goalId),
    lernpakete: plan.lernpakete.filter(({ lernzielId }) => lernzielId !== goalId),
    aufgaben: plan.aufgaben.filter(({ lernzielId }) => lernzielId !== goalId),
  };
}
