/*
 * Builds up the drafts of a new goal. The drafts, the chosen art and its place belong to the
 * parent and come in as props; adding, removing and taking out lost contents each hand a new array
 * to onDraftsChange and leave the old one as it is. The form follows the list, under a heading
 * while no art is chosen and in a card once one is. When a content was lost, the rows also render
 * LostContents, which can shrink a draft or drop it.
 */
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent } from '@veltrana/design-system/card';
import { SectionHeading } from '@veltrana/design-system/SectionHeading';
import type { Day } from '@veltrana/shared/planner/days';
import { draftContentIds, isPlatformLernpaket } from '@veltrana/shared/planner/drafts';
import type { LernpaketDraft } from '@veltrana/shared/planner/records';
import { useMemo, useRef } from 'react';

import { useLostContents } from '@/lib/planner/picker/useLostContents';

import { LernpaketForm } from '../forms/LernpaketForm';
import type { LernpaketDraftArt } from '../forms/packageKinds';
import { restoreFocusAfterRemoval } from '../frame/focusReturn';
import { DraftList } from './DraftList';

type ContentsStepProps = {
  drafts: readonly LernpaketDraft[];
  onDraftsChange: (drafts: readonly LernpaketDraft[]) => void;
  /** The goal could not be saved, as a content is no longer there. */
  isContentLost: boolean;
  art: LernpaketDraftArt | null;
  place: string | null;
  onArtChange: (art: LernpaketDraftArt | null) => void;
  onEntry: () => void;
  today: Day;
};

/** Collects what a new goal will hold. */
export function ContentsStep({
  drafts,
  onDraftsChange,
  isContentLost,
  art,
  place,
  onArtChange,
  onEntry,
  today,
}: ContentsStepProps) {
  // Worked out again only when the drafts array is replaced, so a change of art or place hands the
  // form the same value.
  const existingContentIds = useMemo(() => draftContentIds(drafts), [drafts]);

  const choice = useRef<HTMLElement>(null);

  function changeArt(next: LernpaketDraftArt | null) {
    // A form that closes takes the focus along; the next choice is where it goes on.
    if (next === null) {
      // Has to run before onArtChange, while the form still holds the focus. The button is passed
      // as a function because the section behind choice is not rendered as long as an art is
      // chosen.
      restoreFocusAfterRemoval(document.activeElement, () => choice.current?.querySelector('button'));
    }
    onArtChange(next);
  }

  function add(draft: LernpaketDraft) {
    onDraftsChange([...drafts, draft]);
    // With art null the choice is already on screen, so there is no form to close and no focus to
    // move.
    if (art !== null) changeArt(null);
  }

  // Placed in one of two branches below. Their wrappers differ, so React mounts a fresh form when
  // art changes between null and a value, and state inside the form is lost then.
  const form = (
    <LernpaketForm
      art={art}
      place={place}
      existingContentIds={existingContentIds}
      onAdd={add}
      onArtChange={changeArt}
      onEntry={onEntry}
      today={today}
    />
  );
  // Both changes go by the index in this render's drafts. Removing 1 from [a, b, c] gives [a, c];
  // toSpliced at 1 gives [a, changed b, c], or [a, c] when LostContents hands over an empty array.
  return (
    <>
      {drafts.length > 0 && (
        <DraftList
          drafts={drafts}
          onRemove={(removed) => onDraftsChange(drafts.filter((_, index) => index !== removed))}
        >
          {(draft, index) =>
            isContentLost && (
              <LostContents
                draft={draft}
                onChange={(changed) => onDraftsChange(drafts.toSpliced(index, 1, ...changed))}
              />
            )
          }
        </DraftList>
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

type LostContentsProps = {
  draft: LernpaketDraft;
  /** With none when nothing is left of it. */
  onChange: (changed: LernpaketDraft[]) => void;
};

/** Names the contents of a package that were withdrawn, and takes them out of it. */
function LostContents({ draft, onChange }: LostContentsProps) {
  // Called ahead of the early return, as hooks have to run on every render.
  const lost = useLostContents()(draft);
  if (lost.length === 0) return null;

  function takeOut() {
    // Also narrows the draft, so that its items can be read below.
    if (!isPlatformLernpaket(draft)) return;
    // Items are compared by reference, so lost has to hold the same objects as draft.items.
    const items = draft.items.filter((item) => !lost.includes(item));
    // A package of three items with one lost stays as a package of two; if its single item is
    // lost, the empty array removes the whole draft.
    onChange(items.length > 0 ? [{ ...draft, items }] : []);
  }
  return (
    <div role="alert" className="text-destructive flex flex-wrap items-center gap-x-3 text-sm">
      {lost.map(({ title }) => `„${title}“`).join(', ')} gibt es nicht mehr.
      <Button type="button" variant="link" size="sm" onClick={takeOut}>
        Herausnehmen
      </Button>
    </div>
  );
}
