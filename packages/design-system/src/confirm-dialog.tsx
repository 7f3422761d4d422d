import type { MouseEvent } from 'react';

import {
  AlertDialog,
  AlertDialogAction,
  AlertDialogCancel,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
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
  if (dialog.state === 'closed') return null;

  const { title, description, confirmButton, cancelButton } = dialog;
  const ConfirmIcon = confirmButton.icon;

  function cancel() {
    cancelButton?.onCancel?.();
    closeDialog();
  }

  function confirm() {
    confirmButton.onConfirm();
    closeDialog({ isConfirmed: true });
  }

  return (
    <AlertDialog open onOpenChange={(open) => !open && cancel()}>
      <AlertDialogContent size="sm" onCloseAutoFocus={restoreConfirmDialogFocus}>
        <AlertDialogHeader>
          <AlertDialogTitle>{title}</AlertDialogTitle>
          <AlertDialogDescription>{description}</AlertDialogDescription>
        </AlertDialogHeader>
        <AlertDialogFooter>
          <AlertDialogCancel onClick={insteadOfClosing(cancel)}>
            {cancelButton?.title ?? 'Abbrechen'}
          </AlertDialogCancel>
          <AlertDialogAction
            variant={confirmButton.variant === 'danger' ? 'destructive' : 'primary'}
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
    event.preventDefault();
    answer();
  };
}
