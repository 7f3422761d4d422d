import {
  goalAppointments,
  goalLernpakete,
  goalStatusBadge,
  looseGoalTasks,
  missedInEarlierWeeks,
  unplannedGoalTasks,
  upcomingGoalTasks,
  deselectedGoalTasks,
} from '@veltrana/shared/planner/goals';
import { goalById } from '@veltrana/shared/planner/view';
import { useState } from 'react';

import { useLernplanerView } from '@/lib/planner/queries';

import { LernplanerMain } from './frame/LernplanerMain';
import { DeselectedSection } from './goals/DeselectedSection';
import { GoalAppointments } from './goals/GoalAppointments';
import { GoalHeader } from './goals/GoalHeader';
import { GoalNotices } from './goals/GoalNotices';
import { GoalPackages } from './goals/GoalPackages';
import { GoalStats } from './goals/GoalStats';
import { LooseTasksCard } from './goals/LooseTasksCard';
import { NextTasksCard } from './goals/NextTasksCard';
import { NotFoundPage } from './goals/NotFoundPage';
import { type PendingTask, UnscheduledTasksCard } from './goals/UnscheduledTasksCard';
import { useUntilLeft } from './goals/useUntilLeft';
import { WeeklyStudyTimeChart } from './goals/WeeklyStudyTimeChart';

/** All about one goal: how it stands, what comes next, and what it is made of. */
export function LernzielPage({ lernzielId }: { lernzielId: string }) {
  const data = useLernplanerView();
  const goal = useUntilLeft(goalById(data, lernzielId));
  const [pending, setPending] = useState<readonly PendingTask[]>([]);
  if (!goal) {
    return (
      <NotFoundPage title="Lernziel nicht gefunden" message="Dieses Lernziel gibt es nicht mehr">
        Vielleicht wurde es gelöscht. In der Übersicht deiner Lernziele findest du alle anderen.
      </NotFoundPage>
    );
  }

  const { today } = data;
  const next = upcomingGoalTasks(data, goal.id);
  const packages = goalLernpakete(data, goal.id);
  // The first task to get a day is still in its calendar, which would go with the card if that moved.
  const hasNext = next.some(({ id }) => pending.every(({ task }) => task.id !== id));
  const unscheduled = [...missedInEarlierWeeks(data, goal.id), ...unplannedGoalTasks(data, goal.id)];
  const unscheduledCard = { tasks: unscheduled, pending, setPending, today };

  return (
    <LernplanerMain width="wide">
      <GoalHeader data={data} goal={goal} />
      <GoalNotices data={data} goal={goal} status={goalStatusBadge(data, goal)} />
      <GoalStats data={data} goal={goal} />
      {hasNext && <NextTasksCard tasks={next} today={today} />}
      <GoalAppointments data={data} goal={goal} tasks={goalAppointments(data, goal.id)} />
      {!hasNext && <UnscheduledTasksCard key="open" {...unscheduledCard} />}
      <GoalPackages data={data} goal={goal} packages={packages.filter(({ deselected }) => !deselected)} />
      <LooseTasksCard
        tasks={looseGoalTasks(data, goal.id).filter(({ deselected }) => !deselected)}
        today={today}
      />
      {hasNext && <UnscheduledTasksCard key="folded" folded {...unscheduledCard} />}
      <WeeklyStudyTimeChart data={data} goal={goal} />
      <DeselectedSection
        lernpakete={packages.filter(({ deselected }) => deselected)}
        tasks={deselectedGoalTasks(data, goal.id)}
      />
    </LernplanerMain>
  );
}
