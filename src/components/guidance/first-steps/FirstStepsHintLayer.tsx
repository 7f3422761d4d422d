import { scrollBehavior } from '@veltrana/design-system/motion';
import { FIRST_STEPS_TASK_SECTIONS, type FirstStepsTaskId } from '@veltrana/shared/guidance/firstSteps';
import { useEffect, useEffectEvent, useState } from 'react';

import { useIsMobile } from '@/hooks/use-mobile';
import { captureAnalyticsEvent } from '@/lib/analytics/analyticsClient';
import {
  getArmedFirstStepsTask,
  getHintCollisionPadding,
  getHintScrollPlacement,
  getHintSide,
  isHintAnchorOffScreen,
} from '@/lib/guidance/first-steps/hints';
import { FIRST_STEPS_HINT_STEPS } from '@/lib/guidance/first-steps/hintSteps';
import { getCompletedFirstStepsTaskIds } from '@/lib/guidance/first-steps/progress';
import { useFirstStepsStateQuery } from '@/lib/guidance/first-steps/queries';
import { useIsAppTourRunning } from '@/stores/appTour.store';
import {
  getFirstStepsHintActions,
  useArmedFirstStepsTaskId,
  wasHintStepScrolledTo,
  wasHintStepShown,
} from '@/stores/firstStepsHint.store';
import { cssLength } from '@/utils/cssLength';

import { Coachmark, CoachmarkClose, CoachmarkHeader, CoachmarkTitle } from '../Coachmark';
import { leadOnFromPanel } from './focus';
import { useFirstStepsHintTarget } from './useFirstStepsHintTarget';

const { disarm, markScrolledToAnchor, markShown } = getFirstStepsHintActions();

/** Points, one control after the other, at what does the task that somebody has begun. */
export function FirstStepsHintLayer({ isPanelOpen }: { isPanelOpen: boolean }) {
  const { data: state } = useFirstStepsStateQuery();
  const taskId = getArmedFirstStepsTask({
    taskId: useArmedFirstStepsTaskId(),
    completedIds: state && getCompletedFirstStepsTaskIds(state.taskStatuses),
    isPanelOpen,
    isTourRunning: useIsAppTourRunning(),
  });
  return taskId && <FirstStepsTaskHint key={taskId} taskId={taskId} />;
}

function FirstStepsTaskHint({ taskId }: { taskId: FirstStepsTaskId }) {
  const isNarrow = useIsMobile();
  const target = useFirstStepsHintTarget(FIRST_STEPS_HINT_STEPS[taskId]);
  const layer = target && findLayer(target.element);
  const isLayerOpen = useHasOpened(layer);
  const [escaped, setEscaped] = useState<HTMLElement>();

  if (!target || !isLayerOpen || target.element === escaped) return null;
  return (
    <FirstStepsHintCoachmark
      key={`${target.index} ${isNarrow}`}
      taskId={taskId}
      index={target.index}
      anchor={target.element}
      isNarrow={isNarrow}
      isInLayer={layer !== null}
      onEscape={() => setEscaped(target.element)}
    />
  );
}

type FirstStepsHintCoachmarkProps = {
  taskId: FirstStepsTaskId;
  index: number;
  anchor: HTMLElement;
  isNarrow: boolean;
  /** In a dialog or a menu, which must not take the hint for the page outside. */
  isInLayer: boolean;
  onEscape: () => void;
};

function FirstStepsHintCoachmark({
  taskId,
  index,
  anchor,
  isNarrow,
  isInLayer,
  onEscape,
}: FirstStepsHintCoachmarkProps) {
  const steps = FIRST_STEPS_HINT_STEPS[taskId];
  const step = steps[index]!;
  const side = getHintSide(step, isNarrow);
  const [insets] = useState(() => ({
    top: cssLength('var(--app-top-bar-height, 0px)'),
    bottom: cssLength('var(--app-bottom-bar-height, 0px)'),
  }));

  const introduce = useEffectEvent(() => {
    if (!wasHintStepShown(index)) {
      markShown(index);
      leadOnFromPanel(anchor);
      captureAnalyticsEvent('first_steps_hint_shown', {
        section: FIRST_STEPS_TASK_SECTIONS[taskId],
        step: index + 1,
        step_id: step.anchor,
        task_id: taskId,
        total: steps.length,
      });
    }
    if (wasHintStepScrolledTo(index)) return;
    markScrolledToAnchor(index);
    const edges = anchor.getBoundingClientRect();
    if (isHintAnchorOffScreen(edges, innerHeight, insets))
      scrollIntoView(anchor, getHintScrollPlacement(edges, innerHeight, insets, side));
  });
  useEffect(() => introduce(), []);
  useEscapeBeforeLayer(isInLayer, onEscape);

  return (
    <Coachmark
      size="hint"
      modal={false}
      anchor={anchor}
      side={side}
      align={step.align ?? 'center'}
      collisionPadding={getHintCollisionPadding(insets)}
      onClose={disarm}
      data-first-steps-hint-step={step.anchor}
      style={isInLayer ? { pointerEvents: 'auto' } : undefined}
      onPointerDown={isInLayer ? (event) => event.stopPropagation() : undefined}
    >
      <CoachmarkHeader>
        <CoachmarkTitle>{step.text}</CoachmarkTitle>
        <CoachmarkClose />
      </CoachmarkHeader>
    </Coachmark>
  );
}

function scrollIntoView(element: HTMLElement, placement: ReturnType<typeof getHintScrollPlacement>) {
  const { scrollMarginBottom } = element.style;
  if (placement.block === 'end') element.style.scrollMarginBottom = `${placement.scrollMarginBottom}px`;
  element.scrollIntoView({ block: placement.block, behavior: scrollBehavior() });
  element.style.scrollMarginBottom = scrollMarginBottom;
}

const findLayer = (element: Element) =>
  element.closest(
    '[role="dialog"]:not([data-slot="coachmark"]), [role="alertdialog"], [data-radix-popper-content-wrapper]',
  );

/** False while a dialog or menu is still on its way to its place. */
function useHasOpened(layer: Element | null | undefined) {
  const [opened, setOpened] = useState<Element>();
  useEffect(() => {
    if (!layer) return;
    let isCurrent = true;
    const opening = layer
      .getAnimations({ subtree: true })
      .filter(({ effect }) => effect?.getComputedTiming().endTime !== Infinity);
    void Promise.allSettled(opening.map(({ finished }) => finished)).then(
      () => isCurrent && setOpened(layer),
    );
    return () => {
      isCurrent = false;
    };
  }, [layer]);
  return !layer || layer === opened;
}

/** The first Escape hides the hint. The layer under it then gets one of its own, and closes as ever. */
function useEscapeBeforeLayer(isInLayer: boolean, onEscape: () => void) {
  const hide = useEffectEvent(onEscape);
  useEffect(() => {
    if (!isInLayer) return;
    function take(event: KeyboardEvent) {
      const focused = document.activeElement ?? document.body;
      const isForLayer = event.key === 'Escape' && event.isTrusted && !event.defaultPrevented;
      if (!isForLayer || focused.closest('[data-slot="coachmark"]')) return;
      event.preventDefault();
      event.stopImmediatePropagation();
      hide();
      setTimeout(() => {
        const again = { key: 'Escape', code: 'Escape', bubbles: true, cancelable: true };
        focused.dispatchEvent(new KeyboardEvent('keydown', again));
      });
    }
    window.addEventListener('keydown', take, true);
    return () => window.removeEventListener('keydown', take, true);
  }, [isInLayer]);
}
