import { ToggleGroup, ToggleGroupItem } from '@veltrana/design-system/toggle-group';
import { activeGoalIds, activeGoals } from '@veltrana/shared/planner/goals';
import { goalShortName } from '@veltrana/shared/planner/texts';
import type { LernplanerView } from '@veltrana/shared/planner/view';

import { GoalDot } from '@/components/content/goals/GoalDot';
import { useGoalFilter, useLernplanerUiActions } from '@/stores/lernplanerUi.store';

const ALL_GOALS_VALUE = '__alle__';

/** Chooses the goals whose tasks the plan lists. It stays as long as there is a choice to take back. */
export function PlanGoalFilter({ data }: { data: LernplanerView }) {
  const goalFilter = useGoalFilter();
  const { clearGoalFilter, toggleGoalFilter } = useLernplanerUiActions();
  const goals = activeGoals(data);
  if (goals.length < 2 && goalFilter.length === 0) return null;

  const chosen = activeGoalIds(data, goalFilter);
  const shown = chosen.length === 0 ? [ALL_GOALS_VALUE] : chosen;

  function change(values: string[]) {
    if (values.includes(ALL_GOALS_VALUE) && !shown.includes(ALL_GOALS_VALUE)) return clearGoalFilter();
    const switchedOn = values.find((value) => value !== ALL_GOALS_VALUE && !chosen.includes(value));
    const toggled = switchedOn ?? chosen.find((id) => !values.includes(id));
    if (toggled) toggleGoalFilter(toggled);
  }

  return (
    <div className="flex min-w-0 flex-wrap items-center gap-x-4 gap-y-2">
      <ToggleGroup
        type="multiple"
        variant="pill"
        aria-label="Nach Lernziel filtern"
        value={shown}
        onValueChange={change}
      >
        <ToggleGroupItem value={ALL_GOALS_VALUE}>Alle</ToggleGroupItem>
        {goals.map((goal) => (
          <ToggleGroupItem key={goal.id} value={goal.id} className="max-w-full sm:max-w-56">
            <GoalDot goal={goal} />
            <span className="truncate">{goalShortName(goal)}</span>
          </ToggleGroupItem>
        ))}
      </ToggleGroup>
      {chosen.length > 0 && (
        <p className="type-meta">Lernzeit und Auslastung zählen weiterhin alle Lernziele.</p>
      )}
    </div>
  );
}
