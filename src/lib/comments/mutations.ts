import { api, queryClient } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';
import { replyPlace } from '@/lib/replies';
import { unsavedTexts } from '@/lib/unsavedTexts';

const { comments, notifications } = api;

/** Every list of comments, whichever content it belongs to. */
const COMMENTS = comments.pathKey();

/** For those who want to see at once what others wrote. */
export function refreshAllComments() {
  return queryClient.invalidateQueries({ queryKey: COMMENTS });
}

// ————— Writing —————

export const usePostComment = createMutation(comments.postComment, {
  toast: {
    mode: 'progress',
    loading: 'Kommentar wird veröffentlicht...',
    success: 'Kommentar erfolgreich veröffentlicht',
    errorTitle: 'Fehler beim Veröffentlichen',
  },
  invalidateQueries: [COMMENTS, notifications.pathKey()],
});

export const usePostReply = createMutation(comments.postReply, {
  toast: {
    mode: 'progress',
    loading: 'Antwort wird veröffentlicht...',
    success: 'Antwort erfolgreich veröffentlicht',
    errorTitle: 'Fehler beim Veröffentlichen',
  },
  invalidateQueries: [COMMENTS, notifications.pathKey()],
});

const change = {
  toast: { mode: 'error-only', errorTitle: 'Da ist leider etwas schiefgelaufen...' },
  invalidateQueries: [COMMENTS],
} as const;
export const useUpdateComment = createMutation(comments.updateComment, change);
export const useDeleteComment = createMutation(comments.deleteComment, change);

// ————— Moderation —————

export const useHardDeleteComment = createMutation(comments.hardDeleteComment, {
  ...change,
  onSuccess: (_done, { commentId }) => unsavedTexts.drop(replyPlace(commentId)), // for it the comment would stay
});
export const useResolveComment = createMutation(comments.resolveComment, change);
export const useUnresolveComment = createMutation(comments.unresolveComment, change);

// ————— Upvotes —————

const vote = {
  toast: { mode: 'error-only', errorTitle: 'Da ist leider etwas schief gelaufen' },
  invalidateQueries: [COMMENTS],
} as const;
export const useUpvoteComment = createMutation(comments.upvoteComment, vote);
export const useRemoveCommentUpvote = createMutation(comments.removeCommentUpvote, vote);
