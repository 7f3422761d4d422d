import { Button } from '@veltrana/design-system/button';
import {
  Dialog,
  DialogBody,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
} from '@veltrana/design-system/dialog';

import { useIsMobile } from '@/hooks/use-mobile';
import { useLastDefined } from '@/hooks/useLastDefined';
import {
  type FlashcardAiGeneratorDialogState,
  useAiFlashcardGeneratorStore,
} from '@/stores/flashcards/aiFlashcardGenerator.store';

import {
  AiFlashcardGeneratorContent,
  AiFlashcardGeneratorDescription,
  AiFlashcardGeneratorTitle,
} from './AiFlashcardGeneratorContent';
import { useAiFlashcardGeneratorForm } from './useAiFlashcardGeneratorForm';

/** The generator over the pages of the flashcards. */
export function AiFlashcardGeneratorDialog() {
  const { closeDialog, dialogState } = useAiFlashcardGeneratorStore();
  const isOpen = dialogState.state === 'open';
  const shownState = useLastDefined(isOpen ? dialogState : undefined); // while it fades

  return (
    <Dialog open={isOpen} onOpenChange={(opens) => !opens && closeDialog()}>
      <DialogContent size="lg">{shownState && <Panel dialogState={shownState} />}</DialogContent>
    </Dialog>
  );
}

function Panel({ dialogState }: { dialogState: FlashcardAiGeneratorDialogState }) {
  const store = useAiFlashcardGeneratorStore();
  const form = useAiFlashcardGeneratorForm({
    ...store,
    dialogState,
    contentPieceId: null,
    contentPieceType: null,
    creationLocation: { type: 'flashcards' },
  });
  const isMobile = useIsMobile();
  const description = (
    <DialogDescription>
      <AiFlashcardGeneratorDescription />
    </DialogDescription>
  );

  return (
    <>
      <DialogHeader>
        <DialogTitle>
          <AiFlashcardGeneratorTitle />
        </DialogTitle>
        {!isMobile && description}
      </DialogHeader>
      <DialogBody className="flex flex-col gap-6">
        {isMobile && description}
        <AiFlashcardGeneratorContent
          {...form}
          useAllCardsActionButtons
          toggleSet={store.toggleSet}
          variant="dialog"
        />
      </DialogBody>
      <DialogFooter>
        <Button type="button" variant="secondary" onClick={form.handleCloseDialog}>
          Schließen
        </Button>
      </DialogFooter>
    </>
  );
}
