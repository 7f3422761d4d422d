import { Button } from '@veltrana/design-system/button';
import {
  Dialog,
  DialogClose,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
} from '@veltrana/design-system/dialog';

import { useFlashcardsSetEditorStore } from '@/stores/flashcards/flashcardsSetEditor.store';

/** Stands where the editor for sets of flashcards is still to come. */
export function SetEditorUnderConstruction() {
  const { closeEditor, editorState } = useFlashcardsSetEditorStore();
  return (
    <Dialog open={editorState.state !== 'closed'} onOpenChange={(isOpen) => !isOpen && closeEditor()}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>Neues Karteikartenset</DialogTitle>
          <DialogDescription>Dieser Bereich ist noch im Aufbau.</DialogDescription>
        </DialogHeader>
        <DialogFooter>
          <DialogClose asChild>
            <Button>Schließen</Button>
          </DialogClose>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}
