import { Button } from '@veltrana/design-system/button';
import { SectionHeading } from '@veltrana/design-system/SectionHeading';
import { Select, SelectOptions, SelectTrigger, SelectValue } from '@veltrana/design-system/select';
import type { SubmittedCaseSolution } from '@veltrana/shared/cases/progress';
import { Pencil } from 'lucide-react';
import { useId } from 'react';

import { WrittenText } from '@/components/content/rich-text/WrittenText';
import { firstStepsHint } from '@/lib/guidance/first-steps/firstStepsHint';

type OwnSolutionProps = {
  /** Newest first. */
  versions: readonly SubmittedCaseSolution[];
  /** The one that is shown. */
  version: SubmittedCaseSolution | undefined;
  onVersionChange: (versionId: string) => void;
  isSkipped: boolean;
  onEdit: () => void;
  isTooShortForProofreader: boolean;
};

/** What somebody wrote, in each version that they saved. */
export function OwnSolution({
  versions,
  version,
  onVersionChange,
  isSkipped,
  onEdit,
  isTooShortForProofreader,
}: OwnSolutionProps) {
  const titleId = useId();
  return (
    <section aria-labelledby={titleId}>
      <SectionHeading
        id={titleId}
        title="Deine Lösung"
        actions={
          <div className="flex items-center gap-2 print:hidden">
            <Button
              type="button"
              variant="secondary"
              size="sm"
              onClick={onEdit}
              {...firstStepsHint('case-edit-solution', isTooShortForProofreader)}
            >
              <Pencil aria-hidden />
              Bearbeiten
            </Button>
            {versions.length > 1 && (
              <Select value={version?.id} onValueChange={onVersionChange}>
                <SelectTrigger variant="inline" aria-label="Version" className="-mr-3">
                  <SelectValue placeholder="Version wählen" />
                </SelectTrigger>
                <SelectOptions
                  align="end"
                  options={versions.map(({ id }, index) => ({
                    value: id,
                    label: `Version ${versions.length - index}`,
                  }))}
                />
              </Select>
            )}
          </div>
        }
      />
      {version ? (
        <WrittenText html={version.solution} className="typeset-reading" />
      ) : (
        isSkipped && <p className="text-muted-foreground">Du hast die Lösung übersprungen.</p>
      )}
    </section>
  );
}
