import { useNavigate } from '@tanstack/react-router';
import { useConfirmDialogActions } from '@veltrana/design-system/confirm-dialog.store';

import { linkToView } from '@/lib/personal-space/breadcrumbs';
import { useEmptyTrashBinMutation } from '@/lib/personal-space/mutations';

type Options = {
  /** For a page inside the trash, which is gone afterwards. */
  navigateToTrashRootOnSuccess?: boolean;
};

export function useEmptyTrashDialog({ navigateToTrashRootOnSuccess = false }: Options = {}) {
  const navigate = useNavigate();
  const { openDialog } = useConfirmDialogActions();
  const { mutateAsync: emptyTrash } = useEmptyTrashBinMutation({
    async onSuccess() {
      if (navigateToTrashRootOnSuccess) await navigate(linkToView({ type: 'trashRoot' }));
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
