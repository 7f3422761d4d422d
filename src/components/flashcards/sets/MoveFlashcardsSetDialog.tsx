import { Button } from '@veltrana/design-system/button';
import { Dialog, DialogBody, DialogContent, DialogIntro, DialogOutro } from '@veltrana/design-system/dialog';

import { Notice } from '@/components/page/Notice';
import { useLastDefined } from '@/hooks/useLastDefined';
import { getClientError } from '@/lib/errorHandling/clientError';
import { useMoveFlashcardsSetMutation } from '@/lib/flashcards/mutations';
import { describeSetMoveError } from '@/lib/flashcards/setErrors';
import { useMoveFlashcardsSetDialogStore } from '@/stores/flashcards/flashcardsSetEditor.store';

import { FlashcardsSetsMultiSelect } from '../kit/FlashcardsSetsMultiSelect';

/** Puts a set into another one, or at the top. */
export function MoveFlashcardsSetDialog() {
  const { closeDialog, dialogState, selectNewParent, setError } = useMoveFlashcardsSetDialogStore();
  const { isPending, mutateAsync } = useMoveFlashcardsSetMutation();
  const isOpen = dialogState.state === 'open';
  const shown = useLastDefined(isOpen ? dialogState : undefined); // while it fades
  const { errorMessage, selectedNewParent, setName = 'Set' } = shown ?? {};

  async function move() {
    if (!isOpen) return;
    try {
      await mutateAsync({ id: dialogState.setId, newParentId: selectedNewParent?.id ?? null });
      closeDialog();
    } catch (error) {
      setError(getClientError(error)?.message.text ?? describeSetMoveError((error as Error).message));
    }
  }

  return (
    <Dialog open={isOpen} onOpenChange={(opens) => !opens && !isPending && closeDialog()}>
      <DialogContent size="md">
        <DialogIntro title={`${setName} verschieben`}>
          Wähle das neue übergeordnete Set. Ohne Auswahl liegt das Set danach oben in „Meine Sets“.
        </DialogIntro>
        <DialogBody className="flex flex-col gap-4">
          {errorMessage && <Notice variant="scarlet">{errorMessage}</Notice>}
          <FlashcardsSetsMultiSelect
            isSingle
            selectedFlashcardsSets={selectedNewParent ? [selectedNewParent] : []}
            onFlashcardsSetToggle={selectNewParent}
            disabled={isPending}
          />
        </DialogBody>
        <DialogOutro cancel={{ disabled: isPending }}>
          <Button type="button" loading={isPending} onClick={() => void move()}>
            Verschieben
          </Button>
        </DialogOutro>
      </DialogContent>
    </Dialog>
  );
}
