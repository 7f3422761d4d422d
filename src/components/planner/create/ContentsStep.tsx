import { Card, CardContent } from '@veltrana/design-system/card';
import { SectionHeading } from '@veltrana/design-system/SectionHeading';
import type { Day } from '@veltrana/shared/planner/days';
import { draftContentIds, type LernpaketDraft } from '@veltrana/shared/planner/drafts';
import { useMemo, useRef } from 'react';

import { LernpaketForm } from '../forms/LernpaketForm';
import type { LernpaketDraftArt } from '../forms/packageKinds';
import { restoreFocusAfterRemoval } from '../frame/focusReturn';
import { DraftList } from './DraftList';

type ContentsStepProps = {
  drafts: readonly LernpaketDraft[];
  onDraftsChange: (drafts: readonly LernpaketDraft[]) => void;
  art: LernpaketDraftArt | null;
  onArtChange: (art: LernpaketDraftArt | null) => void;
  onEntry: () => void;
  today: Day;
};

/** Collects what a new goal will hold. */
export function ContentsStep({
  drafts,
  onDraftsChange,
  art,
  onArtChange,
  onEntry,
  today,
}: ContentsStepProps) {
  const existingContentIds = useMemo(() => draftContentIds(drafts), [drafts]);

  const choice = useRef<HTMLElement>(null);

  function changeArt(next: LernpaketDraftArt | null) {
    // A form that closes takes the focus along; the next choice is where it goes on.
    if (next === null) {
      restoreFocusAfterRemoval(document.activeElement, () => choice.current?.querySelector('button'));
    }
    onArtChange(next);
  }

  function add(draft: LernpaketDraft) {
    onDraftsChange([...drafts, draft]);
    if (art !== null) changeArt(null);
  }

  const form = (
    <LernpaketForm
      art={art}
      existingContentIds={existingContentIds}
      onAdd={add}
      onArtChange={changeArt}
      onEntry={onEntry}
      today={today}
    />
  );
  return (
    <>
      {drafts.length > 0 && (
        <DraftList
          drafts={drafts}
          onRemove={(removed) => onDraftsChange(drafts.filter((_, index) => index !== removed))}
        />
      )}
      {art === null ? (
        <section ref={choice}>
          <SectionHeading
            title={drafts.length === 0 ? 'Lerninhalte hinzufügen' : 'Weiteres hinzufügen'}
            subtitle="Wähle, was du hinzufügen möchtest."
          />
          {form}
        </section>
      ) : (
        <Card>
          <CardContent>{form}</CardContent>
        </Card>
      )}
    </>
  );
}
