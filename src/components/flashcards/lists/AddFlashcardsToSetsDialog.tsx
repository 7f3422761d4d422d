import { Button } from '@veltrana/design-system/button';
import { Dialog, DialogBody, DialogContent, DialogIntro, DialogOutro } from '@veltrana/design-system/dialog';
import type { FlashcardSetRef } from '@veltrana/shared/flashcards/records';
import { useRef, useState } from 'react';

import { useLastDefined } from '@/hooks/useLastDefined';
import { toast } from '@/lib/errorHandling/toast';
import { getFlashcardCountLabel } from '@/lib/flashcards/countLabels';
import { buildBulkSelectionPayload } from '@/lib/flashcards/get-affected-count';
import { useAddToSetsMutation } from '@/lib/flashcards/mutations';
import { getIds, toggleItem } from '@/lib/flashcards/selection';

import { FlashcardsSetsMultiSelect } from '../kit/FlashcardsSetsMultiSelect';
import { countChosen, type SelectionDialogProps } from './getDialogProps';

/** Files what is chosen in a list into further sets. */
export function AddFlashcardsToSetsDialog(selection: SelectionDialogProps) {
  const { isDialogOpen, setIsDialogOpen, setSingleSelectedId } = selection;
  const [sets, setSets] = useState<FlashcardSetRef[]>([]);
  const opening = useRef(0);
  const { isPending, mutateAsync: addToSets } = useAddToSetsMutation();
  const count = useLastDefined(isDialogOpen ? countChosen(selection) : undefined) ?? 0; // while it fades

  function toggle({ id, name }: FlashcardSetRef) {
    setSets((chosen) => toggleItem(chosen, { id, name }));
  }

  function close() {
    opening.current += 1;
    setIsDialogOpen(false);
    setSingleSelectedId(null);
    setSets([]);
  }

  async function add() {
    const { current } = opening;
    await addToSets({ ...buildBulkSelectionPayload(selection), setIds: getIds(sets) });
    // Closed meanwhile, it may be open again for other cards.
    if (opening.current === current) {
      selection.clearSelection();
      close();
    }
    toast.success('Karteikarten erfolgreich zu Sets hinzugefügt');
  }

  return (
    <Dialog open={isDialogOpen} onOpenChange={(isOpen) => !isOpen && close()}>
      <DialogContent size="md">
        <DialogIntro title="Zu Karteikarten-Sets hinzufügen">
          {`Wähle ein oder mehrere Sets für ${
            count > 1 ? getFlashcardCountLabel({ count, type: 'flashcard' }) : 'die Karteikarte'
          }.`}
        </DialogIntro>
        <DialogBody>
          <FlashcardsSetsMultiSelect
            selectedFlashcardsSets={sets}
            onFlashcardsSetToggle={toggle}
            disabled={isPending}
          />
        </DialogBody>
        <DialogOutro>
          <Button
            type="button"
            loading={isPending}
            disabled={sets.length === 0}
            // A failure is told by the write itself, and the choice is still there.
            onClick={() => void add().catch(() => {})}
          >
            Hinzufügen
          </Button>
        </DialogOutro>
      </DialogContent>
    </Dialog>
  );
}
