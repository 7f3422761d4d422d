import { Button } from '@veltrana/design-system/button';
import { Eyebrow } from '@veltrana/design-system/Eyebrow';
import { Meta } from '@veltrana/design-system/meta';
import { nextWorkAheadTask } from '@veltrana/shared/planner/dayPlan';
import { formatDayShort, formatTasksMinutes } from '@veltrana/shared/planner/formats';
import { goalById, materialName } from '@veltrana/shared/planner/view';
import { Play } from 'lucide-react';

import { useLernplanerView } from '@/lib/planner/queries';

import { restoreFocusAfterRemoval } from '../frame/focusReturn';
import { useLernplanerActions } from '../kit/useLernplanerActions';
import { ContentTile } from '../tasks/ContentTile';

/** The next task of the coming week, for those who are done for today. */
export function WorkAheadCard() {
  const { workAhead } = useLernplanerActions();
  const data = useLernplanerView();
  const task = nextWorkAheadTask(data);
  if (!task?.day) return null;

  return (
    <div className="flex w-full flex-wrap items-center gap-3">
      <ContentTile kind={task.kind} />
      <div className="min-w-0 flex-1 basis-48">
        <Eyebrow>Vorarbeiten</Eyebrow>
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
          void workAhead(task.id);
        }}
      >
        <Play aria-hidden />
        Jetzt lernen
      </Button>
    </div>
  );
}
