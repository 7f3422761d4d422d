/*
 * Lets the user change which sets a saved card belongs to. The form works on its own selection and
 * compares it with the sets the card is in; saving writes just the difference, then updates the
 * generator store so that the list shows the new sets. The saving flag lives in the outer dialog,
 * because it has to block closing as well as the controls inside the form.
 */
import { Button } from '@veltrana/design-system/button';
import { Dialog, DialogBody, DialogContent, DialogIntro, DialogOutro } from '@veltrana/design-system/dialog';
import { Field, FieldLabel } from '@veltrana/design-system/field';
import type { FlashcardSetRef } from '@veltrana/shared/flashcards/records';
import { useId, useState } from 'react';

import { toast } from '@/lib/errorHandling/toast';
import { useAddToSetsMutation, useRemoveFlashcardsFromSetMutation } from '@/lib/flashcards/mutations';
import { getIds, toggleItem } from '@/lib/flashcards/selection';
import { useAiFlashcardGeneratorStore } from '@/stores/flashcards/aiFlashcardGenerator.store';

import { FlashcardsSetsMultiSelect } from '../kit/FlashcardsSetsMultiSelect';

type SavedFlashcardSetsDialogProps = SetsFormProps & { isOpen: boolean };

/** Files a card that the AI has written and the user has kept. */
export function SavedFlashcardSetsDialog({ isOpen, ...form }: SavedFlashcardSetsDialogProps) {
  const [isSaving, setIsSaving] = useState(false);
  // Requests to close are ignored while a write runs, so the form with its selection stays in
  // place in case the write fails.
  return (
    <Dialog open={isOpen} onOpenChange={(opens) => !isSaving && form.onOpenChange(opens)}>
      <DialogContent showClose={!isSaving}>
        <SetsForm {...form} isSaving={isSaving} setIsSaving={setIsSaving} />
      </DialogContent>
    </Dialog>
  );
}

type SetsFormProps = {
  /**
   * The id used in the writes, while tempId finds the same card in the generator store.
   */
  flashcardId: string;
  tempId: string;
  /** Those that the card is in. */
  sets: readonly FlashcardSetRef[];
  onOpenChange: (isOpen: boolean) => void;
};

type Saving = { isSaving: boolean; setIsSaving: (isSaving: boolean) => void };

function SetsForm({
  flashcardId,
  isSaving,
  onOpenChange,
  setIsSaving,
  sets,
  tempId,
}: SetsFormProps & Saving) {
  const id = useId();
  // Takes the card's sets as a starting point on mount only; later changes of the prop do not
  // overwrite what the user has picked.
  const [selection, setSelection] = useState(sets);
  const { mutateAsync: addToSets } = useAddToSetsMutation();
  const { mutateAsync: removeFromSet } = useRemoveFlashcardsFromSetMutation();
  // Computed anew on each render. With the card in "kauf" and only "miete" selected, added holds
  // "miete" and removed holds "kauf". Picking a set and dropping it again leaves both empty and
  // the button disabled.
  const { added, removed } = diffSets(sets, selection);
  const isChanged = added.length + removed.length > 0;

  // Keeps just id and name, so nothing else the picker may pass along ends up in the store.
  function toggle({ id: setId, name }: FlashcardSetRef) {
    setSelection(toggleItem(selection, { id: setId, name }));
  }

  // Additions go out first in one call, then one call per removed set, side by side. A failed
  // addition therefore prevents the removals, and after a failure in either step the store is not
  // updated and the dialog stays open.
  async function save() {
    const card = { allSelected: false, ids: [flashcardId] };
    setIsSaving(true);
    try {
      if (added.length > 0) await addToSets({ ...card, setIds: getIds(added) });
      await Promise.all(removed.map((set) => removeFromSet({ ...card, setId: set.id })));
      // Runs after all writes have succeeded, so the list never shows sets from a failed attempt.
      // The spread makes a mutable copy of the readonly selection.
      useAiFlashcardGeneratorStore.getState().setSavedCardSets(tempId, [...selection]);
      toast.success('Sets der Karteikarte aktualisiert');
      // Calls the prop directly and so passes by the check in the dialog, where isSaving is still
      // true at this moment.
      onOpenChange(false);
    } catch {
      // The write has told of its failure, and the choice is still there.
    } finally {
      setIsSaving(false);
    }
  }

  return (
    <>
      <DialogIntro title="Sets bearbeiten">
        Wähle die Sets aus, in denen diese Karteikarte enthalten sein soll. Abgewählte Sets werden entfernt.
      </DialogIntro>
      <DialogBody>
        <Field>
          <FieldLabel htmlFor={id}>Sets</FieldLabel>
          <FlashcardsSetsMultiSelect
            id={id}
            selectedFlashcardsSets={selection}
            onFlashcardsSetToggle={toggle}
            disabled={isSaving}
          />
        </Field>
      </DialogBody>
      <DialogOutro cancel={{ disabled: isSaving }}>
        <Button
          type="button"
          loading={isSaving}
          disabled={!isChanged && !isSaving}
          onClick={() => void save()}
        >
          Speichern
        </Button>
      </DialogOutro>
    </>
  );
}

/**
 * Compares by id alone, so a different name or order is no change.
 */
function diffSets(before: readonly FlashcardSetRef[], after: readonly FlashcardSetRef[]) {
  const without = (sets: readonly FlashcardSetRef[], others: readonly FlashcardSetRef[]) =>
    sets.filter((set) => !others.some((other) => other.id === set.id));
  return { added: without(after, before), removed: without(before, after) };
}
