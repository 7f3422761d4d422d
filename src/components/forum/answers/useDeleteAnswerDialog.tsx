import { useDeleteAnswer } from '@/lib/forum/mutations';

import { useForumConfirmDialog } from '../post/useForumConfirmDialog';

/** Of the list's heading. */
export const ANSWERS_HEADING_ID = 'forum-answers-heading';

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
        placeAbove: findPlaceAbove(returnFocusTo),
      }),
  };
}

/** The answer that it replied to, or the heading of all answers. */
function findPlaceAbove(menuButton: HTMLElement | null | undefined) {
  const post = menuButton?.closest('[role="article"]');
  const parent = post?.parentElement?.closest<HTMLElement>('[role="article"]');
  return parent ?? document.getElementById(ANSWERS_HEADING_ID);
}
