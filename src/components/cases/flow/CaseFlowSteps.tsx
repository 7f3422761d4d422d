import { Button } from '@veltrana/design-system/button';
import { focusIfFree } from '@veltrana/design-system/focus-return';
import type { Case } from '@veltrana/shared/library/records';
import { PenLine } from 'lucide-react';
import { type ReactNode, type RefObject, useEffectEvent, useLayoutEffect, useMemo, useRef } from 'react';

import { DetailContentView } from '@/components/detail/DetailContentView';
import { DetailDrawer } from '@/components/detail/DetailDrawer';
import { DetailContentSkeleton } from '@/components/detail/DetailSkeletons';
import { DetailStep, DetailStepBar, type DetailStepState } from '@/components/detail/DetailStepBar';
import { ErrorPanel } from '@/components/status/ErrorPage';
import { CASE_STEP_LABELS, isCaseStepReachable } from '@/lib/cases/caseFlow';
import type { CaseFlow } from '@/lib/cases/useCaseFlow';
import { useSolveCase } from '@/lib/cases/useSolveCase';
import { getHeadingNodes } from '@/lib/content/outline';
import { firstStepsHint } from '@/lib/guidance/first-steps/firstStepsHint';
import { letTakeFocus } from '@/utils/letTakeFocus';

import { alignToSteps } from './alignToSteps';

/** In px. Columns that stick below the bar keep this distance. */
export const STEP_BAR_HEIGHT = 56;

type CaseFlowStepsProps = {
  caseId: string;
  flow: CaseFlow;
  legalCase: Case;
  solveStep: ReactNode;
  resultsStep: ReactNode;
  /** Another step is on the page. */
  onStepChange?: () => void;
  stepBarRef?: RefObject<HTMLElement | null>;
};

/** The three steps of a case: the bar that leads through them, and the one that is worked on. */
export function CaseFlowSteps({
  caseId,
  flow,
  legalCase,
  solveStep,
  resultsStep,
  onStepChange,
  stepBarRef,
}: CaseFlowStepsProps) {
  const ownBar = useRef<HTMLElement>(null);
  const bar = stepBarRef ?? ownBar;
  const { isLoading, isError, caseStepIndex: step = 0 } = flow;
  const { facts = null, fullTextTasks, resolution } = legalCase;
  useArrivalAtStep(isLoading || isError ? undefined : step, bar, onStepChange);
  const headings = useMemo(
    () => (step === 2 ? getHeadingNodes(resolution) : flow.headings),
    [flow.headings, resolution, step],
  );

  if (isLoading) return <DetailContentSkeleton stepBar />;
  if (isError) return <ErrorPanel error={flow.error} titleAs="h2" />;

  return (
    <>
      <StepBar ref={bar} caseId={caseId} flow={flow} />
      {/* It begins right below the bar, so that there is air between them wherever the page is scrolled to. */}
      <div className="-mt-8 pt-8">
        {step === 0 && (
          <DetailContentView
            contentId={caseId}
            variant="case"
            facts={facts}
            fullTextTasks={fullTextTasks ?? {}}
            flow={flow}
            stickyOffset={STEP_BAR_HEIGHT}
          />
        )}
        {step === 1 && solveStep}
        {step === 2 && resultsStep}
      </div>
      <DetailDrawer
        contentId={caseId}
        variant="case"
        facts={facts}
        headings={headings}
        isShowingFullText={step === 0 && flow.isShowingFullText}
      />
    </>
  );
}

const STICKY_BAR_CLASS =
  'sticky top-[calc(var(--app-top-bar-height,0px)+var(--app-title-bar-height,0px))] z-10 -mt-8';

/** Whoever moves on, by whichever button, begins at the top of the new step. */
function useArrivalAtStep(
  step: number | undefined,
  bar: RefObject<HTMLElement | null>,
  onStepChange: (() => void) | undefined,
) {
  const previous = useRef(step);
  const announceStep = useEffectEvent(() => onStepChange?.());

  useLayoutEffect(() => {
    const hasMoved = previous.current !== undefined && step !== undefined && previous.current !== step;
    previous.current = step;
    if (!hasMoved || !bar.current) return;
    alignToSteps(bar.current);
    // The button that led here may be gone with its step.
    const content = bar.current.nextElementSibling;
    if (content instanceof HTMLElement) focusIfFree(letTakeFocus(content));
    announceStep();
  }, [bar, step]);
}

type StepBarProps = Pick<CaseFlowStepsProps, 'caseId' | 'flow'> & { ref: RefObject<HTMLElement | null> };

function StepBar({ ref, caseId, flow }: StepBarProps) {
  const { areAllGamesCompleted, caseStepIndex: step = 0, progressState = 'not-started', selectStep } = flow;
  const { isPending, solveCase } = useSolveCase({ caseId, flow });

  return (
    <DetailStepBar
      ref={ref}
      className={STICKY_BAR_CLASS}
      aria-label="Schritte der Fallbearbeitung"
      actions={
        step === 0 && (
          <div {...firstStepsHint('case-solve', progressState !== 'not-started')}>
            <Button
              type="button"
              size="sm"
              disabled={!areAllGamesCompleted}
              loading={isPending}
              onClick={() => void solveCase()}
            >
              <PenLine aria-hidden className="max-sm:hidden" />
              Fall lösen
            </Button>
          </div>
        )
      }
    >
      {CASE_STEP_LABELS.map((label, index) => (
        <DetailStep
          key={label}
          index={index + 1}
          state={stateOf(index, step)}
          disabled={!isCaseStepReachable('case', progressState, index)}
          className={index === step ? 'max-sm:gap-1.5 max-sm:px-1' : undefined} // else a phone cuts its label
          onClick={() => selectStep(index)}
        >
          {label}
        </DetailStep>
      ))}
    </DetailStepBar>
  );
}

function stateOf(index: number, current: number): DetailStepState {
  if (index === current) return 'current';
  return index < current ? 'done' : 'upcoming';
}
