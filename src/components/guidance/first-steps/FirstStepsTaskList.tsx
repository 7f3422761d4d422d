import { mergeClassNames } from '@veltrana/design-system/utils';
import type { FirstStepsTaskId } from '@veltrana/shared/guidance/firstSteps';
import { Check, ChevronRight, ChevronsRight } from 'lucide-react';
import { useLayoutEffect, useRef, useState } from 'react';

import { captureAnalyticsEvent } from '@/lib/analytics/analyticsClient';
import { FIRST_STEPS_TASKS } from '@/lib/guidance/first-steps/catalogue';
import type { FirstStepsSectionProgress, FirstStepsTaskStatus } from '@/lib/guidance/first-steps/progress';
import { getFirstStepsPanelActions, useFirstStepsPanelStore } from '@/stores/firstStepsPanel.store';

import { focusOnArrival } from './focus';

const { openTask } = getFirstStepsPanelActions();

export function FirstStepsTaskList({ section }: { section: FirstStepsSectionProgress }) {
  const { hasMoreBelow, ref } = useHasMoreBelow();
  const focusedId = useFirstStepsPanelStore(
    ({ isListForced, returnTaskId }) =>
      returnTaskId ??
      (isListForced ? section.tasks.find(({ status }) => status === 'skipped')?.id : undefined),
  );

  function open(id: FirstStepsTaskId) {
    openTask(id);
    captureAnalyticsEvent('first_steps_task_opened', { section: section.id, task_id: id });
  }

  return (
    <ul
      ref={ref}
      data-slot="first-steps-list"
      data-more-below={hasMoreBelow || undefined}
      aria-label="Aufgaben"
      className={mergeClassNames(
        'flex min-h-0 flex-1 flex-col gap-1 overflow-y-auto overscroll-contain px-2 pb-2',
        'data-more-below:[mask-image:linear-gradient(to_top,transparent,black_2.5rem)]',
      )}
    >
      {section.tasks.map(({ id, status }) => (
        <li key={id}>
          <TaskRow
            id={id}
            status={status}
            isNext={id === section.nextTaskId}
            isFocused={id === focusedId}
            onOpen={() => open(id)}
          />
        </li>
      ))}
    </ul>
  );
}

type TaskRowProps = {
  id: FirstStepsTaskId;
  status: FirstStepsTaskStatus;
  isNext: boolean;
  isFocused: boolean;
  onOpen: () => void;
};

const SPOKEN_STATUS = { done: ', erledigt', open: ', offen', skipped: ', übersprungen' };

function TaskRow({ id, status, isNext, isFocused, onOpen }: TaskRowProps) {
  const { short, title } = FIRST_STEPS_TASKS[id];
  return (
    <button
      type="button"
      ref={isFocused ? focusOnArrival : undefined}
      data-slot="first-steps-task"
      data-status={status}
      data-done={status === 'done' || undefined}
      data-next={isNext || undefined}
      onClick={onOpen}
      className={mergeClassNames(
        'flex w-full items-start gap-3 rounded-lg px-3 py-2.5 text-left outline-ring transition-colors',
        'hover:bg-accent active:bg-accent-active focus-visible:outline-2 focus-visible:-outline-offset-2',
        'data-next:bg-selected',
      )}
    >
      <StatusMark status={status} />
      <span className="flex min-w-0 flex-1 flex-col gap-0.5">
        {isNext && <span className="text-selected text-xs font-medium">Als Nächstes</span>}
        <span
          className={mergeClassNames('text-sm font-medium', status !== 'open' && 'text-muted-foreground')}
        >
          {title}
          <span className="sr-only">{SPOKEN_STATUS[status]}</span>
        </span>
        {status === 'skipped' && (
          <span aria-hidden className="text-muted-foreground text-xs">
            Übersprungen
          </span>
        )}
        {status === 'open' && <span className="text-foreground-secondary line-clamp-2 text-sm">{short}</span>}
      </span>
      <ChevronRight aria-hidden className="text-icon mt-0.5 size-4 shrink-0" />
    </button>
  );
}

const MARK_CLASS = 'mt-px flex size-5 shrink-0 items-center justify-center rounded-full [&>svg]:size-3.5';

function StatusMark({ status }: { status: FirstStepsTaskStatus }) {
  if (status === 'open')
    return (
      <span
        aria-hidden
        data-slot="first-steps-open-mark"
        className={mergeClassNames(MARK_CLASS, 'border-input border-2')}
      />
    );
  return status === 'done' ? (
    <span aria-hidden className={mergeClassNames(MARK_CLASS, 'bg-clover-strong text-tone-foreground')}>
      <Check strokeWidth={3} />
    </span>
  ) : (
    <span aria-hidden className={mergeClassNames(MARK_CLASS, 'bg-muted text-icon')}>
      <ChevronsRight />
    </span>
  );
}

/** Whether a list can be scrolled further down. */
function useHasMoreBelow() {
  const ref = useRef<HTMLUListElement>(null);
  const [hasMoreBelow, setHasMoreBelow] = useState(false);

  useLayoutEffect(() => {
    const list = ref.current!;
    const measure = () => setHasMoreBelow(list.scrollHeight - list.scrollTop - list.clientHeight > 1);
    const observer = new ResizeObserver(measure);
    [list, ...list.children].forEach((element) => observer.observe(element));
    list.addEventListener('scroll', measure, { passive: true });
    return () => {
      observer.disconnect();
      list.removeEventListener('scroll', measure);
    };
  }, []);

  return { hasMoreBelow, ref };
}
