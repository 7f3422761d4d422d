import { Button } from '@veltrana/design-system/button';
import { PAGE_WIDTHS } from '@veltrana/design-system/page-container';
import { SectionHeading } from '@veltrana/design-system/SectionHeading';
import { Skeleton } from '@veltrana/design-system/skeleton';
import type { ContentRichText } from '@veltrana/shared/library/records';
import { type ReactNode, useId, useRef, useState } from 'react';

import { loadingRegion } from '@/components/app-shell/skeletons/loadingRegion';
import { CaseFactsSection } from '@/components/detail/second-column/CaseFactsSection';
import { ResizableColumns } from '@/components/detail/split-view/ResizableColumns';
import { SplitViewAside, SplitViewDivider, SplitViewMain } from '@/components/detail/split-view/SplitView';
import { LinkedText } from '@/components/detail/text/LinkedText';
import { useIsMobile } from '@/hooks/use-mobile';
import { useHasPageWidth } from '@/hooks/usePageWidth';
import { useCaseProgressSource } from '@/lib/cases/CaseProgressSource';

import { CaseFactsCard } from '../flow/CaseFactsCard';
import { STEP_BAR_HEIGHT } from '../flow/CaseFlowSteps';
import { SkipSolutionDialog } from './SkipSolutionDialog';
import { SolutionEditor } from './SolutionEditor';
import { SolutionsError } from './SolutionsError';

type CaseSolveStepProps = {
  caseId: string;
  facts: ContentRichText | null;
  isSolved: boolean;
  showResults: () => void;
};

/** Where the own solution is written, beside the facts. */
export function CaseSolveStep({ caseId, facts, isSolved, showResults }: CaseSolveStepProps) {
  const { isLoading, submittedCaseSolutions } = useCaseProgressSource().useSubmittedCaseSolutions(caseId);
  const versions = submittedCaseSolutions ?? [];
  // Another attempt after a failure takes the editor from nobody who writes already.
  const [hasAnswer, setHasAnswer] = useState(!isLoading);
  if (!isLoading && !hasAnswer) setHasAnswer(true);
  const isMobile = useIsMobile();
  const ref = useRef<HTMLDivElement>(null);
  const isWide = useHasPageWidth(ref, PAGE_WIDTHS['page-lg']);
  const titleId = useId();

  function leaveForResults() {
    showResults();
    if (isMobile) requestAnimationFrame(() => window.scrollTo({ top: 0, behavior: 'instant' }));
  }

  const solution = (
    <>
      {!isWide && <CaseFactsCard facts={facts} />}
      <section aria-labelledby={titleId} className="flex flex-col gap-4">
        <div>
          <SectionHeading id={titleId} title="Gutachten verfassen" className="mb-2" />
          <Introduction
            caseId={caseId}
            hasVersions={versions.length > 0}
            isLoading={!hasAnswer}
            showResults={leaveForResults}
          />
        </div>
        {hasAnswer && !submittedCaseSolutions && <SolutionsError caseId={caseId} />}
        {!hasAnswer ? (
          <div {...loadingRegion('Lösung wird geladen')} className="flex flex-col gap-4">
            <Skeleton className="h-96" />
            <Skeleton className="h-10 w-64 max-w-full self-end" />
          </div>
        ) : (
          <SolutionEditor
            caseId={caseId}
            savedText={versions[0]?.solution ?? ''}
            isSolved={isSolved}
            showResults={leaveForResults}
          />
        )}
      </section>
    </>
  );

  if (!facts?.json) {
    return (
      <div ref={ref} className="flex flex-col gap-8">
        {solution}
      </div>
    );
  }
  return (
    <div ref={ref}>
      <ResizableColumns stickyOffset={STEP_BAR_HEIGHT} data-no-outline-pill>
        <SplitViewMain className="flex flex-col gap-8">
          {solution}
          {isWide && (
            <section className="group-data-[layout=split]/split-view:hidden print:block!">
              <SectionHeading title="Sachverhalt" />
              <LinkedText data={facts} preset="reading" />
            </section>
          )}
        </SplitViewMain>
        <SplitViewDivider />
        <SplitViewAside>
          <div className="-m-2 h-full overflow-y-auto p-2">
            <CaseFactsSection facts={facts} />
          </div>
        </SplitViewAside>
      </ResizableColumns>
    </div>
  );
}

type IntroductionProps = {
  caseId: string;
  hasVersions: boolean;
  isLoading: boolean;
  showResults: () => void;
};

/** What to do here, and how to go on without it. */
function Introduction({ caseId, hasVersions, isLoading, showResults }: IntroductionProps): ReactNode {
  const [isSkipping, setIsSkipping] = useState(false);
  return (
    <div className="text-foreground-secondary flex max-w-[48rem] flex-col items-start gap-3 print:hidden">
      <p>
        Im Textfeld kannst du deine Klausurlösung oder -gliederung herunterschreiben, wie du es auch in der
        normalen Klausur machen würdest. Anschließend kannst du dir die Musterlösung anzeigen lassen und sie
        mit deiner Ausarbeitung vergleichen.
        {!isLoading && !hasVersions && (
          <>
            {' Alternativ kannst du '}
            <button
              type="button"
              className="text-link outline-ring rounded-sm underline underline-offset-2 focus-visible:outline-2"
              onClick={() => setIsSkipping(true)}
            >
              hier
            </button>
            {' klicken, um direkt zur Musterlösung zu springen.'}
          </>
        )}
      </p>
      {hasVersions && (
        <Button type="button" variant="secondary" size="sm" onClick={showResults}>
          Zur Musterlösung
        </Button>
      )}
      <SkipSolutionDialog
        caseId={caseId}
        open={isSkipping}
        onOpenChange={setIsSkipping}
        onSkipped={showResults}
      />
    </div>
  );
}
