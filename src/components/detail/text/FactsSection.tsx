/*
 * Shows the opening text of a case or a ruling and, below it, the button that starts the guided
 * solution. isRuling picks the heading, the mutation that a click goes to and the name of the id
 * in its payload. The section keeps no progress of its own: the button leaves when progressState
 * changes from outside.
 */
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent } from '@veltrana/design-system/card';
import type { CaseProgressState } from '@veltrana/shared/cases/progress';
import type { ContentRichText } from '@veltrana/shared/library/records';
import { useId } from 'react';

import { useSetCaseProgress } from '@/lib/cases/CaseProgressSource';
import { insistOnProgress } from '@/lib/cases/insistOnProgress';
import { useSetRecentRulingCaseProgress } from '@/lib/cases/mutations';
import { firstStepsHint } from '@/lib/guidance/first-steps/firstStepsHint';

import { LinkedText } from './LinkedText';

type FactsSectionProps = {
  contentId: string;
  facts: ContentRichText | null;
  isRuling: boolean;
  /**
   * Only an explicit 'not-started' brings the button; undefined hides it just as a later state
   * does.
   */
  progressState: CaseProgressState | undefined;
};

/** The facts of a case or the introduction of a ruling. From here the guided solution begins. */
export function FactsSection({ contentId, facts, isRuling, progressState }: FactsSectionProps) {
  const titleId = useId();
  // Hooks can't be called conditionally, so both mutations are set up whatever the content is.
  // start uses one of them, and the button shows loading when either is pending.
  const { isPending: isCaseStarting, mutate: setCaseProgress } = useSetCaseProgress(insistOnProgress);
  const { isPending: isRulingStarting, mutate: setRulingProgress } =
    useSetRecentRulingCaseProgress(insistOnProgress);

  function start() {
    // Without as const the state would widen to string and no longer fit the mutations' input.
    const progress = { progressState: 'completing-tests' } as const;
    if (isRuling) setRulingProgress({ ...progress, recentRulingCaseId: contentId });
    else setCaseProgress({ ...progress, caseId: contentId });
  }

  return (
    <section aria-labelledby={titleId} className="flex flex-col gap-4">
      <h2 id={titleId} className="type-section-title">
        {isRuling ? 'Einleitung' : 'Sachverhalt'}
      </h2>
      <Card>
        <CardContent>
          <LinkedText data={facts} preset="reading" />
        </CardContent>
      </Card>
      {progressState === 'not-started' && (
        <div className="@container print:hidden">
          <Button
            type="button"
            loading={isCaseStarting || isRulingStarting}
            className={`w-full @min-[26rem]:w-auto ${isRuling ? '' : 'max-lg:mb-6'}`}
            onClick={start}
            {...firstStepsHint(!isRuling && 'case-start')}
          >
            Geführte Lösung starten
          </Button>
        </div>
      )}
    </section>
  );
}
