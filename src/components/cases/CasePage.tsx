import { useSuspenseQuery } from '@tanstack/react-query';

import { ContentOverviewCard } from '@/components/detail/ContentOverviewCard';
import { DetailPageLayout } from '@/components/detail/DetailPageLayout';
import { useContentBreadcrumbs } from '@/components/detail/useContentBreadcrumbs';
import { getCaseHeroFields } from '@/lib/cases/caseFlow';
import { casesQueries } from '@/lib/cases/queries';
import { useCaseFlow } from '@/lib/cases/useCaseFlow';
import type { ReferringLearningPath } from '@/lib/learning-paths/contentPieces';
import { fieldNamesOf } from '@/lib/library/libraryPaths';

import { CaseResultsStep } from './case/CaseResultsStep';
import { CaseSolveStep } from './case/CaseSolveStep';
import { CaseFlowSteps } from './flow/CaseFlowSteps';

type CasePageProps = { caseId: string; referringLearningPath?: ReferringLearningPath };

/** One case, from its facts to the comparison with the model solution. */
export function CasePage({ caseId, referringLearningPath }: CasePageProps) {
  const { data: legalCase } = useSuspenseQuery(casesQueries.case(caseId)); // the route has loaded it
  const flow = useCaseFlow(legalCase, 'case');
  const title = legalCase.title || 'Fall';
  const trail = useContentBreadcrumbs(caseId, fieldNamesOf(legalCase));

  return (
    <DetailPageLayout
      contentId={caseId}
      title={title}
      viewedAs={legalCase.isLearningPathTest ? undefined : 'case'}
    >
      <ContentOverviewCard
        target={{ id: caseId, kind: 'case', title }}
        trail={trail}
        overview={getCaseHeroFields(legalCase, flow)}
        tags={legalCase.tags}
        referringLearningPath={referringLearningPath}
        resetCase={{ disabled: !flow.progressState || flow.progressState === 'not-started' }}
      />
      <CaseFlowSteps
        caseId={caseId}
        flow={flow}
        legalCase={legalCase}
        solveStep={
          <CaseSolveStep
            caseId={caseId}
            facts={legalCase.facts ?? null}
            isSolved={flow.progressState === 'completed'}
            showResults={flow.showResults}
          />
        }
        resultsStep={
          <CaseResultsStep
            caseId={caseId}
            legalCase={legalCase}
            flow={flow}
            referringLearningPath={referringLearningPath}
          />
        }
      />
    </DetailPageLayout>
  );
}
