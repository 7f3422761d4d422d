/*
 * Joins the deletion of a question to the shared confirm dialog. The caller renders dialog and
 * calls openDialog with the question that is meant.
 */
import { useDeleteQuestion } from '@/lib/forum/mutations';

import { useForumConfirmDialog } from '../post/useForumConfirmDialog';

type DeleteQuestionRequest = { questionId: string; title: string; returnFocusTo?: HTMLElement | null };

export function useDeleteQuestionDialog({ onDeleted }: { onDeleted: () => void }) {
  const { confirm, dialog } = useForumConfirmDialog();
  const { mutateAsync: deleteQuestion } = useDeleteQuestion();

  return {
    dialog,
    openDialog: ({ questionId, title, returnFocusTo }: DeleteQuestionRequest) =>
      confirm({
        title: 'Frage löschen',
        description: `Bist du sicher, dass du deine Frage „${title}“ löschen möchtest? Das kann nicht rückgängig gemacht werden.`,
        actionLabel: 'Ja, löschen',
        // The dialog gets the whole promise and so waits for onDeleted too. A failed deletion
        // skips onDeleted and leaves the promise rejected.
        onConfirm: () => deleteQuestion({ questionId }).then(onDeleted),
        returnFocusTo,
      }),
  };
}
