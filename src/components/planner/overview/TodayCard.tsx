import { Card, CardContent } from '@veltrana/design-system/card';
import { Meta } from '@veltrana/design-system/meta';
import { Progress } from '@veltrana/design-system/progress';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { type daySummary, isDone } from '@veltrana/shared/planner/dayPlan';
import { approxPrefix, formatDurationShort } from '@veltrana/shared/planner/formats';
import {
  goalById,
  isAppointment,
  type LernplanerView,
  type PlannerTask,
} from '@veltrana/shared/planner/view';
import { pluralize } from '@veltrana/utils/pluralize';

import { PlannerCard } from '../kit/PlannerCard';
import { LearningUnits } from '../tasks/LearningUnitGroup';
import { TaskRow } from '../tasks/TaskRow';
import { TaskSection } from '../tasks/TaskSection';

type TodayCardProps = { data: LernplanerView; day: ReturnType<typeof daySummary> };

/** How much of today is learned, and all that is on its list. */
export function TodayCard({ data, day }: TodayCardProps) {
  const { all, budget, done, doneMinutes, fixed, load, next, open } = day;
  const tasks = [...open, ...done.filter((task) => !isAppointment(task))];
  const isOverbooked = budget > 0 && load > budget;
  const row = (task: PlannerTask) => (
    <TaskRow key={task.id} task={task} today={data.today} goal={goalById(data, task.lernzielId)} />
  );

  return (
    <Card size="sm" className="overflow-hidden pb-0">
      <PlannerCard
        title="Tagespensum"
        meta={
          <Meta>
            {`${done.length} von ${all.length} erledigt`}
            {fixed.length > 0 && pluralize(fixed.length, 'Termin', 'Termine')}
          </Meta>
        }
      >
        <div className="text-right max-sm:max-w-[35vw]">
          <p className="type-meta">Heute gelernt</p>
          <p className="font-semibold tabular-nums">
            <span className="inline-block">
              {approxPrefix(day.doneEstimated) + formatDurationShort(doneMinutes)} von
            </span>{' '}
            <span className="inline-block">
              {approxPrefix(day.loadEstimated) + formatDurationShort(load)}
            </span>
          </p>
        </div>
      </PlannerCard>
      <CardContent className="flex flex-col gap-2">
        <Progress
          aria-label="Heute gelernt"
          tone={all.every(isDone) ? 'clover' : 'primary'}
          value={load === 0 ? 0 : (100 * doneMinutes) / load}
        />
        <p
          className={mergeClassNames(
            'text-sm tabular-nums',
            isOverbooked ? 'text-apricot' : 'text-muted-foreground',
          )}
        >
          {budget > 0 ? `Deine Lernzeit heute: ${formatDurationShort(budget)}` : 'Heute ist kein Lerntag'}
          {isOverbooked && ' · mehr geplant'}
        </p>
      </CardContent>
      <div
        data-task-list
        tabIndex={-1}
        className="outline-ring border-subtle rounded-b-lg border-t focus-visible:outline-2 focus-visible:-outline-offset-2"
      >
        {fixed.length > 0 && <TaskSection title="Termine">{fixed.map(row)}</TaskSection>}
        {tasks.length > 0 && (
          <TaskSection title="Aufgaben" hideTitle={fixed.length === 0}>
            <LearningUnits tasks={tasks} next={next} row={row} />
          </TaskSection>
        )}
      </div>
    </Card>
  );
}
