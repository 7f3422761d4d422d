import { Button } from '@veltrana/design-system/button';
import { Card, CardContent, CardDescription, CardHeader, CardTitle } from '@veltrana/design-system/card';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { PAGE_WIDTHS } from '@veltrana/design-system/page-container';
import { SectionHeading } from '@veltrana/design-system/SectionHeading';
import type { ContentRichText } from '@veltrana/shared/library/records';
import { Pencil } from 'lucide-react';
import { useRef } from 'react';

import { LinkedText } from '@/components/detail/text/LinkedText';
import { useHasPageWidth } from '@/hooks/usePageWidth';
import { useSetCaseProgress } from '@/lib/cases/CaseProgressSource';

import { CaseFactsCard } from '../flow/CaseFactsCard';

type IntroSolveStepProps = {
  caseId: string;
  facts: ContentRichText | null | undefined;
  showResults: () => void;
};

/** Here everybody with an account writes. Visitors go on to the model solution. */
export function IntroSolveStep({ caseId, facts, showResults }: IntroSolveStepProps) {
  const { isPending, mutateAsync: setProgress } = useSetCaseProgress();
  const ref = useRef<HTMLDivElement>(null);
  const isWide = useHasPageWidth(ref, PAGE_WIDTHS['page-lg']);

  async function skip() {
    await setProgress({ caseId, progressState: 'completed-solution-skipped' });
    showResults();
  }

  return (
    <div ref={ref} className="flex flex-col gap-8">
      {!isWide && <CaseFactsCard facts={facts} />}
      <section>
        <SectionHeading title="Gutachten verfassen" />
        <Card>
          <CardHeader className="grid-cols-[auto_1fr]">
            <IconChip size="lg" tone="slate" className="row-span-2">
              <Pencil />
            </IconChip>
            <CardTitle>Dein Gutachten schreibst du mit Konto</CardTitle>
            <CardDescription>
              Hier schreibst du mit einem kostenlosen Konto deine eigene Lösung und vergleichst sie mit der
              Musterlösung.
            </CardDescription>
          </CardHeader>
          <CardContent>
            <Button type="button" loading={isPending} onClick={() => void skip()}>
              Zur Musterlösung
            </Button>
          </CardContent>
        </Card>
      </section>
      {isWide && facts?.json && (
        <section>
          <SectionHeading title="Sachverhalt" />
          <LinkedText data={facts} preset="reading" />
        </section>
      )}
    </div>
  );
}
