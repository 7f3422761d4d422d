import { useDeleteAnswer } from '@/lib/forum/mutations';

import { useForumConfirmDialog } from '../post/useForumConfirmDialog';

type DeleteAnswerRequest = { answerId: string; returnFocusTo?: HTMLElement | null };

export function useDeleteAnswerDialog() {
  const { confirm, dialog } = useForumConfirmDialog();
  const { mutateAsync: deleteAnswer } = useDeleteAnswer();

  return {
    dialog,
    openDialog: ({ answerId, returnFocusTo }: DeleteAnswerRequest) =>
      confirm({
        title: 'Antwort löschen',
        description:
          'Bist du sicher, dass du deine Antwort löschen möchtest? Das kann nicht rückgängig gemacht werden.',
        actionLabel: 'Ja, löschen',
        onConfirm: () => deleteAnswer({ answerId }),
        returnFocusTo,
      }),
  };
}
