import { Skeleton } from '@veltrana/design-system/skeleton';
import type { SubmittedCaseSolution } from '@veltrana/shared/cases/progress';
import { LLM_FEEDBACK_MIN_CHARACTERS } from '@veltrana/shared/cases/proofreading';
import { solutionPlainText } from '@veltrana/shared/cases/solutionPlainText';
import type { Case } from '@veltrana/shared/library/records';
import { useMemo, useRef, useState } from 'react';

import { loadingRegion } from '@/components/app-shell/skeletons/loadingRegion';
import { useHasPageWidth } from '@/hooks/usePageWidth';
import { useCaseProgressSource } from '@/lib/cases/CaseProgressSource';
import type { CaseFlow } from '@/lib/cases/useCaseFlow';
import type { ReferringLearningPath } from '@/lib/learning-paths/contentPieces';

import { CaseFactsCard } from '../flow/CaseFactsCard';
import { CaseCompletionPanel } from './CaseCompletionPanel';
import { OwnSolution } from './OwnSolution';
import { type ResultTab, ResultTabs } from './ResultTabs';
import { SolutionsError } from './SolutionsError';

/** Its cases are solved in a way that the proofreader doesn't know. */
const LEGAL_AREA_WITHOUT_PROOFREADER = 'd4818d37-36f7-4371-b444-f777e7d74148';
/** In px, from where on both solutions stand side by side. */
const TWO_COLUMNS_WIDTH = 932;

type CaseResultsStepProps = {
  caseId: string;
  legalCase: Case;
  flow: CaseFlow;
  referringLearningPath?: ReferringLearningPath;
};

/** The own solution beside the model solution, and what the proofreader says. */
export function CaseResultsStep({ caseId, legalCase, flow, referringLearningPath }: CaseResultsStepProps) {
  const { isLoading, submittedCaseSolutions } = useCaseProgressSource().useSubmittedCaseSolutions(caseId);
  const versions = submittedCaseSolutions ?? [];
  const [chosenVersionId, setChosenVersionId] = useState<string>();
  const [chosenTab, setChosenTab] = useState<ResultTab>();
  const version = versions.find(({ id }) => id === chosenVersionId) ?? versions[0];
  const isProofread = legalCase.legalArea?.id !== LEGAL_AREA_WITHOUT_PROOFREADER;
  const isLongEnough = useIsLongEnough(version);
  const ref = useRef<HTMLDivElement>(null);
  const hasTwoColumns = useHasPageWidth(ref, TWO_COLUMNS_WIDTH);

  if (isLoading) {
    return (
      <div {...loadingRegion('Lösungen werden geladen')} className="flex flex-col gap-4">
        <Skeleton className="h-16" />
        <Skeleton className="h-96" />
      </div>
    );
  }

  const factsCard = <CaseFactsCard facts={legalCase.facts} />;
  const ownSolution = !submittedCaseSolutions ? (
    <SolutionsError caseId={caseId} />
  ) : (
    <OwnSolution
      versions={versions}
      version={version}
      onVersionChange={setChosenVersionId}
      isSkipped={flow.progressState === 'completed-solution-skipped'}
      onEdit={() => flow.selectStep(1)}
      isTooShortForProofreader={isProofread && !isLongEnough}
    />
  );
  const tabs = (
    <ResultTabs
      value={chosenTab ?? (hasTwoColumns || !version ? 'resolution' : 'own')}
      onValueChange={setChosenTab}
      caseId={caseId}
      resolution={legalCase.resolution}
      version={version}
      ownSolution={hasTwoColumns ? undefined : ownSolution}
      isProofread={isProofread}
      isLongEnough={isLongEnough}
    />
  );

  return (
    <div ref={ref} className="flex flex-col gap-8">
      {hasTwoColumns ? (
        <div className="grid grid-cols-2 items-start gap-8">
          <div className="flex min-w-0 flex-col gap-8">
            {factsCard}
            {ownSolution}
          </div>
          {tabs}
        </div>
      ) : (
        <>
          {factsCard}
          {tabs}
        </>
      )}
      <CaseCompletionPanel
        caseId={caseId}
        caseTitle={legalCase.title ?? ''}
        selectStep={flow.selectStep}
        referringLearningPath={referringLearningPath}
      />
    </div>
  );
}

function useIsLongEnough(version: SubmittedCaseSolution | undefined) {
  return useMemo(
    () => solutionPlainText(version?.solution ?? '').length >= LLM_FEEDBACK_MIN_CHARACTERS,
    [version?.solution],
  );
}
