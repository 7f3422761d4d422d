import { Card, CardContent } from '@veltrana/design-system/card';
import { SectionHeading } from '@veltrana/design-system/SectionHeading';
import type { Day } from '@veltrana/shared/planner/days';
import { draftContentIds, type LernpaketDraft } from '@veltrana/shared/planner/drafts';
import { useMemo } from 'react';

import type { LernpaketDraftArt } from '../forms/packageKinds';
import { LernpaketForm } from '../LernpaketForm';
import { DraftList } from './DraftList';

type ContentsStepProps = {
  drafts: readonly LernpaketDraft[];
  onDraftsChange: (drafts: readonly LernpaketDraft[]) => void;
  art: LernpaketDraftArt | null;
  onArtChange: (art: LernpaketDraftArt | null) => void;
  today: Day;
};

/** Collects what a new goal will hold. */
export function ContentsStep({ drafts, onDraftsChange, art, onArtChange, today }: ContentsStepProps) {
  const existingContentIds = useMemo(() => draftContentIds(drafts), [drafts]);

  function add(draft: LernpaketDraft) {
    onDraftsChange([...drafts, draft]);
    onArtChange(null);
  }

  const form = (
    <LernpaketForm
      art={art}
      existingContentIds={existingContentIds}
      onAdd={add}
      onArtChange={onArtChange}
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
        <section>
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
