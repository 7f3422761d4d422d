import { GOAL_COLORS } from '@veltrana/shared/planner/goalColors';
import type { GoalFields } from '@veltrana/shared/planner/planPatches';
import type { LernplanerData, Lernziel } from '@veltrana/shared/planner/records';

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
