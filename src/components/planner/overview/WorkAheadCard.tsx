import { Button } from '@veltrana/design-system/button';
import { Eyebrow } from '@veltrana/design-system/Eyebrow';
import { Meta } from '@veltrana/design-system/meta';
import { nextMissedTask, nextWorkAheadTask } from '@veltrana/shared/planner/dayPlan';
import { formatDayShort, formatTasksMinutes } from '@veltrana/shared/planner/formats';
import { goalById, materialName, type PlannerTask } from '@veltrana/shared/planner/view';
import { Play } from 'lucide-react';

import { useLernplanerView } from '@/lib/planner/queries';

import { restoreFocusAfterRemoval } from '../frame/focusReturn';
import { useLernplanerActions } from '../kit/useLernplanerActions';
import { ContentTile } from '../tasks/ContentTile';

/** For those who are done for today: what was missed first, and then the next task of the coming week. */
export function WorkAheadCard() {
  const { setTaskDay, startTask, workAhead } = useLernplanerActions();
  const data = useLernplanerView();
  const missed = nextMissedTask(data);
  const task = missed ?? nextWorkAheadTask(data);
  if (!task?.day) return null;

  function learnNow({ id }: PlannerTask) {
    if (!missed) return void workAhead(id);
    void setTaskDay(id, data.today);
    void startTask(id);
  }

  return (
    <div className="flex w-full flex-wrap items-center gap-3">
      <ContentTile kind={task.kind} />
      <div className="min-w-0 flex-1 basis-48">
        <Eyebrow>{missed ? 'Verpasst' : 'Vorarbeiten'}</Eyebrow>
        <p className="text-sm font-medium wrap-anywhere">{task.title}</p>
        <Meta>
          {materialName(data, task)}
          {formatTasksMinutes([task])}
          {`geplant ${formatDayShort(task.day)}`}
          {goalById(data, task.lernzielId)?.name}
        </Meta>
      </div>
      <Button
        type="button"
        variant="secondary"
        size="sm"
        onClick={({ currentTarget }) => {
          restoreFocusAfterRemoval(currentTarget);
          learnNow(task);
        }}
      >
        <Play aria-hidden />
        Jetzt lernen
      </Button>
    </div>
  );
}
