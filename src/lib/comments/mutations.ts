import type { ContentComment } from '@veltrana/shared/comments/records';

import { api, queryClient } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';
import { type KnownChange, showKnownChange } from '@/lib/api/listsBehind';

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

/** How a comment or reply is by now; null: it is gone. */
const knownAs = (commentId: string, fields: Partial<ContentComment> | null): KnownChange => [
  COMMENTS,
  [commentId],
  fields,
];

export const useUpdateComment = createMutation(comments.updateComment, {
  ...change,
  shows: (_done, { commentId, text }) => knownAs(commentId, { text }),
});
export const useDeleteComment = createMutation(comments.deleteComment, {
  ...change,
  shows: (_done, { commentId }) => knownAs(commentId, { isDeleted: true }),
  deletes: (_done, { commentId }) => [commentId],
});

// ————— Moderation —————

export const useHardDeleteComment = createMutation(comments.hardDeleteComment, {
  ...change,
  shows: (_done, { commentId }) => knownAs(commentId, null),
  deletes: (_done, { commentId }) => [commentId],
});
export const useResolveComment = createMutation(comments.resolveComment, {
  ...change,
  shows: (_done, { commentId }) => knownAs(commentId, { isResolved: true }),
});
export const useUnresolveComment = createMutation(comments.unresolveComment, {
  ...change,
  shows: (_done, { commentId }) => knownAs(commentId, { isResolved: false }),
});

// ————— Upvotes —————

const vote = {
  toast: { mode: 'error-only', errorTitle: 'Da ist leider etwas schief gelaufen' },
  invalidateQueries: [COMMENTS],
} as const;
export const useUpvoteComment = createMutation(comments.upvoteComment, vote);
export const useRemoveCommentUpvote = createMutation(comments.removeCommentUpvote, vote);

/** Until the lists are read again. */
export function showVote(commentId: string, votes: Pick<ContentComment, 'isUpvoted' | 'upvotesCount'>) {
  showKnownChange(...knownAs(commentId, votes));
}
