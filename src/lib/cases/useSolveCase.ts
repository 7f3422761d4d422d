import { useSetCaseProgress } from './CaseProgressSource';
import { insistOnProgress } from './insistOnProgress';
import type { CaseFlow } from './useCaseFlow';

type SolveCaseOptions = {
  caseId: string;
  flow: Pick<CaseFlow, 'progressState' | 'selectStep'>;
  onStepChange?: () => void;
};

/** Leads on to the own solution, from the step bar as from the end of the text. */
export function useSolveCase({ caseId, flow, onStepChange }: SolveCaseOptions) {
  const { isPending, mutateAsync } = useSetCaseProgress(insistOnProgress);

  async function solveCase() {
    const { progressState, selectStep } = flow;
    // A case without games can be solved before its guided solution was ever opened.
    if (progressState === 'not-started' || progressState === 'completing-tests') {
      try {
        await mutateAsync({ caseId, progressState: 'solving-case' });
      } catch {
        return; // the step stays, and so does the button
      }
    } else {
      selectStep(1);
    }
    onStepChange?.();
  }

  return { isPending, solveCase };
}
