import { Badge } from '@veltrana/design-system/badge';
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@veltrana/design-system/tabs';
import type { SubmittedCaseSolution } from '@veltrana/shared/cases/progress';
import type { ContentRichText } from '@veltrana/shared/library/records';
import type { ReactNode } from 'react';

import { firstStepsHint } from '@/lib/guidance/first-steps/firstStepsHint';

import { ModelSolution } from '../flow/ModelSolution';
import { LlmFeedbackPanel } from '../proofreader/LlmFeedbackPanel';

export type ResultTab = 'own' | 'ki-lektor' | 'resolution';

type ResultTabsProps = {
  value: ResultTab;
  onValueChange: (tab: ResultTab) => void;
  caseId: string;
  resolution: ContentRichText | null | undefined;
  /** The one that is shown. */
  version: SubmittedCaseSolution | undefined;
  /** Only where it doesn't stand beside the tabs. */
  ownSolution?: ReactNode;
  isProofread: boolean;
  isLongEnough: boolean;
};

export function ResultTabs({
  value,
  onValueChange,
  caseId,
  resolution,
  version,
  ownSolution,
  isProofread,
  isLongEnough,
}: ResultTabsProps) {
  const active = value === 'own' && !ownSolution ? 'resolution' : value;

  return (
    <Tabs
      value={active}
      onValueChange={(tab) => onValueChange(tab as ResultTab)}
      className="flex min-w-0 flex-col gap-6"
    >
      <TabsList
        variant="line"
        aria-label="Ergebnis"
        className="max-sm:scroll-fade-x-end max-sm:-mx-4 max-sm:[scrollbar-width:none] max-sm:overflow-x-auto max-sm:px-4 print:hidden"
      >
        {ownSolution && <TabsTrigger value="own">Deine Lösung</TabsTrigger>}
        {isProofread && (
          <TabsTrigger
            value="ki-lektor"
            {...firstStepsHint('case-ki-lektor-tab', isLongEnough && active !== 'ki-lektor')}
          >
            KI-Lektor
            <Badge variant="slate">Neu</Badge>
          </TabsTrigger>
        )}
        <TabsTrigger value="resolution">Musterlösung</TabsTrigger>
      </TabsList>
      {ownSolution && <TabsContent value="own">{ownSolution}</TabsContent>}
      {isProofread && (
        <TabsContent value="ki-lektor">
          <LlmFeedbackPanel caseId={caseId} version={version} />
        </TabsContent>
      )}
      <TabsContent value="resolution">
        <ModelSolution resolution={resolution} isTitleHidden />
      </TabsContent>
    </Tabs>
  );
}
