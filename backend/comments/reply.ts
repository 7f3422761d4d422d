import type { Backend } from '../area';
import { notify } from '../notifications/notifications';
import { addComment, type CommentRow } from './comments';

/** All replies of a thread stand below its comment; who answers one of them says whom. */
export function reply(
  backend: Pick<Backend, 'db' | 'events'>,
  answered: CommentRow,
  { userId, text }: { userId: string; text: string },
) {
  const { contentPieceId, contentPieceType, parentId } = answered;
  const commentId = addComment(backend.db, {
    userId,
    contentPieceId,
    contentPieceType,
    parentId: parentId ?? answered.id,
    replyToUserId: parentId === null ? null : answered.userId,
    text,
  });
  if (answered.userId === null) return;
  notify(backend, {
    userId: answered.userId,
    by: userId,
    typeIdentifier: 'comment-reply',
    resourceId: contentPieceId,
    contentPieceType,
    commentId,
  });
}
