import { Link, useRouter } from '@tanstack/react-router';
import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import type { FirstStepsTaskId } from '@veltrana/shared/guidance/firstSteps';
import { Check, ChevronLeft, ChevronsRight, ListChecks } from 'lucide-react';
import type { MouseEvent } from 'react';

import { captureAnalyticsEvent } from '@/lib/analytics/analyticsClient';
import { FIRST_STEPS_TASKS } from '@/lib/guidance/first-steps/catalogue';
import { buildFirstStepsHintSelector } from '@/lib/guidance/first-steps/firstStepsHint';
import { FIRST_STEPS_HINT_STEPS } from '@/lib/guidance/first-steps/hintSteps';
import { sendFirstStepsUpdate } from '@/lib/guidance/first-steps/mutations';
import {
  type FirstStepsSectionProgress,
  isFirstStepsPrerequisiteMet,
} from '@/lib/guidance/first-steps/progress';
import { useFirstStepsTaskTarget } from '@/lib/guidance/first-steps/useFirstStepsTaskTarget';
import { getFirstStepsPanelActions } from '@/stores/firstStepsPanel.store';

import { FirstStepsCloseButton } from './FirstStepsCloseButton';
import { focusOnArrival } from './focus';

const { closePanel, closeTask, startTask } = getFirstStepsPanelActions();

type FirstStepsTaskDetailProps = {
  section: FirstStepsSectionProgress;
  task: FirstStepsSectionProgress['tasks'][number];
};

export function FirstStepsTaskDetail({ section, task: { id, status } }: FirstStepsTaskDetailProps) {
  const task = FIRST_STEPS_TASKS[id];
  const isMissingSomething = task.prerequisite && !isFirstStepsPrerequisiteMet(task, section);

  function skip() {
    sendFirstStepsUpdate({ type: 'skipTask', taskId: id });
    captureAnalyticsEvent('first_steps_task_skipped', { section: section.id, task_id: id });
    closeTask();
  }

  return (
    <div data-slot="first-steps-detail" className="flex min-h-0 flex-1 flex-col">
      <div className="flex items-center justify-between px-5 pt-4 pb-2">
        <Button
          type="button"
          variant="ghost"
          size="sm"
          className="-ml-3"
          ref={focusOnArrival}
          onClick={closeTask}
        >
          <ChevronLeft />
          Alle Aufgaben
        </Button>
        <FirstStepsCloseButton />
      </div>

      <div className="flex min-h-0 flex-1 flex-col gap-3 overflow-y-auto px-5 pt-2 pb-5">
        <div className="flex flex-wrap items-center gap-2">
          <h2 data-slot="first-steps-detail-title" className="type-card-title">
            {task.title}
          </h2>
          {status === 'done' && (
            <Badge variant="clover">
              <Check aria-hidden />
              Erledigt
            </Badge>
          )}
          {status === 'skipped' && (
            <Badge>
              <ChevronsRight aria-hidden />
              Übersprungen
            </Badge>
          )}
        </div>
        <div data-slot="first-steps-detail-text" className="text-foreground-secondary grid gap-3 text-base">
          <p>{task.short}</p>
          <p>{task.detail}</p>
        </div>
        {isMissingSomething && (
          <p
            data-slot="first-steps-detail-meta"
            className="text-muted-foreground flex items-start gap-2 text-sm"
          >
            <ListChecks aria-hidden className="text-icon mt-0.5 size-4 shrink-0" />
            Voraussetzung: {task.prerequisite}
          </p>
        )}
      </div>

      <div
        data-slot="first-steps-detail-actions"
        className="flex items-center justify-end gap-2 border-t px-5 py-3"
      >
        {status === 'done' ? (
          <Button asChild variant="secondary" size="sm">
            <Link {...task.doneLink.link} onClick={closePanel}>
              {task.doneLink.label}
            </Link>
          </Button>
        ) : (
          <>
            <Button
              type="button"
              variant="ghost"
              size="sm"
              onClick={
                status === 'open' ? skip : () => sendFirstStepsUpdate({ type: 'unskipTask', taskId: id })
              }
            >
              {status === 'open' ? 'Überspringen' : 'Doch machen'}
            </Button>
            <TaskLink id={id} section={section} />
          </>
        )}
      </div>
    </div>
  );
}

function TaskLink({ id, section }: { id: FirstStepsTaskId; section: FirstStepsSectionProgress }) {
  const { link } = useFirstStepsTaskTarget(id);
  const router = useRouter();
  const { action, places = [] } = FIRST_STEPS_TASKS[id];

  function follow(event: MouseEvent) {
    const isAtPlace = places.some((to) => router.matchRoute({ to: to as '/' }, { fuzzy: true }));
    if (isAtPlace && canBeDoneHere(id)) event.preventDefault();
    startTask(id);
    captureAnalyticsEvent('first_steps_action_clicked', { section: section.id, task_id: id });
  }

  return (
    <Button asChild size="sm">
      <Link {...link} onClick={follow}>
        {action}
      </Link>
    </Button>
  );
}

/** Then the hints point at it, and nobody needs to be led anywhere. */
function canBeDoneHere(id: FirstStepsTaskId) {
  return FIRST_STEPS_HINT_STEPS[id].some(({ anchor }) =>
    document.querySelector(
      `${buildFirstStepsHintSelector(anchor)}:not(:disabled):not([aria-disabled="true"])`,
    ),
  );
}
