import '@/components/app-shell/screens.css';
import '@/lib/api/links';
import { useSuspenseQuery } from '@tanstack/react-query';
import type { Case } from '@veltrana/shared/library/records';
import { type CSSProperties, useMemo, useRef } from 'react';

import { AppShellPage } from '@/components/app-shell/app-shell';
import { Lightbox } from '@/components/content/rich-text/Lightbox';
import {
  type RichtextCapabilities,
  RichtextCapabilitiesProvider,
} from '@/components/content/rich-text/RichtextCapabilities';
import { ContentOverviewCard } from '@/components/detail/ContentOverviewCard';
import { DetailScreen } from '@/components/detail/DetailScreen';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { getCaseHeroFields } from '@/lib/cases/caseFlow';
import { CaseProgressSourceProvider } from '@/lib/cases/CaseProgressSource';
import { casesQueries } from '@/lib/cases/queries';
import { useCaseFlow } from '@/lib/cases/useCaseFlow';
import { fieldNamesOf, getFieldTrail } from '@/lib/library/libraryPaths';

import { alignToSteps } from './flow/alignToSteps';
import { CaseFlowSteps } from './flow/CaseFlowSteps';
import {
  introCaseProgressSource,
  introCaseSetup,
  LEFT_OUT_GAME_TYPES,
} from './intro-case/introCaseProgressSource';
import { IntroResultsStep } from './intro-case/IntroResultsStep';
import { IntroSolveStep } from './intro-case/IntroSolveStep';

/** What leads into the app, or needs an account, is not for visitors. */
const CAPABILITIES: RichtextCapabilities = {
  appLinks: false,
  feedback: false,
  leftOutGameTypes: LEFT_OUT_GAME_TYPES,
  secondColumnTabs: ['toc', 'facts'],
};

/** The case that everybody may try, without an account. */
export function IntroCasePage() {
  const { data: legalCase } = useSuspenseQuery(casesQueries.introCase()); // the route has loaded it
  const source = useMemo(() => introCaseProgressSource(introCaseSetup(legalCase)), [legalCase]);

  return (
    <CaseProgressSourceProvider source={source}>
      <RichtextCapabilitiesProvider capabilities={CAPABILITIES}>
        <div style={WITHOUT_APP_BARS}>
          <IntroCase legalCase={legalCase} />
        </div>
        <Lightbox />
      </RichtextCapabilitiesProvider>
    </CaseProgressSourceProvider>
  );
}

const WITHOUT_APP_BARS = {
  '--app-top-bar-height': '0px',
  '--app-bottom-bar-height': '0px',
} as CSSProperties;

function IntroCase({ legalCase }: { legalCase: Case }) {
  const caseId = legalCase.id ?? '';
  const title = legalCase.title || 'Fall';
  usePageTitleUpdate(title);
  const flow = useCaseFlow(legalCase, 'case');
  const stepBar = useRef<HTMLElement>(null);

  /** Brings each step up to the top, with its bar. */
  function align() {
    requestAnimationFrame(() => stepBar.current && alignToSteps(stepBar.current, { pullUp: true }));
  }

  return (
    <AppShellPage>
      <DetailScreen>
        <ContentOverviewCard
          target={{ id: caseId, kind: 'case', title }}
          trail={getFieldTrail(fieldNamesOf(legalCase))}
          overview={{ ...getCaseHeroFields(legalCase, flow), legalAreaName: undefined, topics: [] }}
          tags={legalCase.tags}
          libraryActions={false}
          resetCase={{
            disabled: !flow.progressState || flow.progressState === 'not-started',
            onReset: align,
            withGutachten: false,
          }}
        />
        <CaseFlowSteps
          caseId={caseId}
          flow={flow}
          legalCase={legalCase}
          onStepChange={align}
          stepBarRef={stepBar}
          solveStep={
            <IntroSolveStep caseId={caseId} facts={legalCase.facts} showResults={flow.showResults} />
          }
          resultsStep={<IntroResultsStep legalCase={legalCase} />}
        />
      </DetailScreen>
    </AppShellPage>
  );
}
