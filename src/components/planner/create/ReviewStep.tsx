/*
 * Shows the entered goal and its drafts for a last look, without state or saving of its own. The
 * goal values fill a card, and the drafts go to DraftList without onRemove, which leaves out the
 * delete buttons. Both parts have a button that only calls back to the parent, where the actual
 * change takes place.
 */
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent } from '@veltrana/design-system/card';
import { Meta } from '@veltrana/design-system/meta';
import { SectionHeading } from '@veltrana/design-system/SectionHeading';
import { withSoftHyphens } from '@veltrana/design-system/soft-hyphens';
import { formatDayShort } from '@veltrana/shared/planner/formats';
import type { LernpaketDraft } from '@veltrana/shared/planner/records';
import { pluralize } from '@veltrana/utils/pluralize';
import { Pencil } from 'lucide-react';

import { draftsSummary } from '@/lib/planner/draftFacts';
import type { LernzielFormValues } from '@/lib/planner/lernzielForm';

import { PlannerCard } from '../kit/PlannerCard';
import { DraftList } from './DraftList';

type ReviewStepProps = {
  goal: LernzielFormValues;
  /**
   * May be empty: a hint then takes the place of the list, and the heading gets no summary.
   */
  drafts: readonly LernpaketDraft[];
  onChangeGoal: () => void;
  onChangeDrafts: () => void;
};

/** Shows all of a new goal before it is saved. */
export function ReviewStep({ goal, drafts, onChangeGoal, onChangeDrafts }: ReviewStepProps) {
  // An empty targetDate or startFrom leaves its entry out of the meta line, while the buffer is
  // named in either case: 0 gives "Kein Puffer", 1 takes the singular "Tag" and 3 the plural
  // "Tage".
  const { bufferDays, name, startFrom, targetDate } = goal;
  return (
    <>
      <Card>
        <PlannerCard
          title={withSoftHyphens(name)}
          meta={
            <Meta>
              {targetDate && `Zieldatum ${formatDayShort(targetDate)}`}
              {startFrom && `Beginn ${formatDayShort(startFrom)}`}
              {bufferDays > 0 ? `Puffer ${pluralize(bufferDays, 'Tag', 'Tage')}` : 'Kein Puffer'}
            </Meta>
          }
          actions={<ChangeButton onClick={onChangeGoal} />}
        />
      </Card>
      <section>
        <SectionHeading
          title="Inhalte"
          subtitle={drafts.length > 0 && draftsSummary(drafts)}
          actions={<ChangeButton onClick={onChangeDrafts} />}
        />
        {drafts.length > 0 ? (
          <DraftList drafts={drafts} />
        ) : (
          <Card>
            <CardContent className="text-muted-foreground text-sm">
              Noch keine Inhalte. Du kannst sie später im Lernziel hinzufügen.
            </CardContent>
          </Card>
        )}
      </section>
    </>
  );
}

/**
 * Without type="button" a click would submit a form placed around the step, as submit is the
 * default type of a button in HTML.
 */
function ChangeButton({ onClick }: { onClick: () => void }) {
  return (
    <Button type="button" variant="ghost" size="sm" className="-mr-3" onClick={onClick}>
      <Pencil />
      Ändern
    </Button>
  );
}
