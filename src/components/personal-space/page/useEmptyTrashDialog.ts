/*
 * Provides an openDialog function that asks for confirmation and runs the empty-trash mutation
 * only from the confirm button. An option decides whether success also leads to the root of the
 * trash.
 */
import { useConfirmDialogActions } from '@veltrana/design-system/confirm-dialog.store';

import { useEmptyTrashBinMutation } from '@/lib/personal-space/mutations';

import { useLeaveCollection } from '../actions/useLeaveCollection';

type Options = {
  /** For a page inside the trash, which is gone afterwards. */
  navigateToTrashRootOnSuccess?: boolean;
};

export function useEmptyTrashDialog({ navigateToTrashRootOnSuccess = false }: Options = {}) {
  const leaveCollection = useLeaveCollection();
  const { openDialog } = useConfirmDialogActions();
  const { mutateAsync: emptyTrash } = useEmptyTrashBinMutation({
    async onSuccess() {
      // Leaving waits for the mutation's success, so a failure keeps the user on the page. Without
      // the flag nobody is moved at all.
      if (navigateToTrashRootOnSuccess) await leaveCollection({ type: 'trashRoot' }, 'all');
    },
  });

  return {
    openDialog: () =>
      openDialog({
        title: 'Papierkorb leeren?',
        description:
          'Alle Elemente im Papierkorb werden endgültig gelöscht. Das lässt sich nicht rückgängig machen.',
        confirmButton: { title: 'Papierkorb leeren', variant: 'danger', onConfirm: () => emptyTrash() },
      }),
  };
}
