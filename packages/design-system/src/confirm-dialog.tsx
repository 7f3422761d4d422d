/*
 * Draws the question held in the store and turns each answer into its callback followed by
 * closing. The callback runs first and may open another question, so closing checks that the store
 * still holds the one that was answered. If confirming returns a promise, the question stays busy
 * until that settles, and a failure closes it like a cancellation, without calling onCancel.
 */
import { type MouseEvent, useState } from 'react';

import {
  AlertDialog,
  AlertDialogAction,
  AlertDialogCancel,
  AlertDialogContent,
  AlertDialogFooter,
  AlertDialogIntro,
} from './alert-dialog';
import {
  restoreConfirmDialogFocus,
  useConfirmDialogActions,
  useConfirmDialogState,
  useConfirmDialogStore,
} from './confirm-dialog.store';

export { useConfirmDialogActions, useConfirmDialogState, useConfirmDialogStore };
export type { ConfirmDialogRequest } from './confirm-dialog.store';

/** Shows the open confirmation, wherever it was asked for. Mounted once, ahead of the page. */
export function ConfirmDialogHost() {
  const dialog = useConfirmDialogState();
  const { closeDialog } = useConfirmDialogActions();
  const [runningDialog, setRunningDialog] = useState<typeof dialog | null>(null);
  if (dialog.state === 'closed') return null;

  const { title, description, confirmButton, cancelButton } = dialog;
  const ConfirmIcon = confirmButton.icon;
  // Compared by identity: each openDialog call stores a new object, so a question asked during a
  // write starts out idle and nothing has to be reset.
  const isRunning = runningDialog === dialog;

  function cancel() {
    if (isRunning) return;
    // Called before closing, so that a question opened here is already in the store when close
    // compares.
    cancelButton?.onCancel?.();
    close(false);
  }

  function confirm() {
    const result = confirmButton.onConfirm();
    if (result instanceof Promise) void waitFor(result);
    else close(true);
  }

  async function waitFor(write: Promise<unknown>) {
    setRunningDialog(dialog);
    // Its failure is shown where the write is made.
    const isConfirmed = await write.then(
      () => true,
      () => false,
    );
    // After a failed write this is false, so the focus goes back to where the question came from.
    close(isConfirmed);
  }

  function close(isConfirmed: boolean) {
    // The answer may have led to another question, which stands there by now.
    if (useConfirmDialogStore.getState().dialogState === dialog) closeDialog({ isConfirmed });
  }

  return (
    <AlertDialog open onOpenChange={(open) => !open && cancel()}>
      <AlertDialogContent size="sm" onCloseAutoFocus={restoreConfirmDialogFocus}>
        <AlertDialogIntro title={title}>{description}</AlertDialogIntro>
        <AlertDialogFooter>
          <AlertDialogCancel disabled={isRunning} onClick={insteadOfClosing(cancel)}>
            {cancelButton?.title ?? 'Abbrechen'}
          </AlertDialogCancel>
          <AlertDialogAction
            variant={confirmButton.variant === 'danger' ? 'destructive' : confirmButton.variant}
            loading={isRunning}
            onClick={insteadOfClosing(confirm)}
          >
            {ConfirmIcon && <ConfirmIcon />}
            {confirmButton.title}
          </AlertDialogAction>
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  );
}

// The primitive's own close would report every answer as a dismissal.
function insteadOfClosing(answer: () => void) {
  return (event: MouseEvent) => {
    // Radix skips its own close for a prevented click. Escape still arrives through onOpenChange
    // and ends in cancel.
    event.preventDefault();
    answer();
  };
}
