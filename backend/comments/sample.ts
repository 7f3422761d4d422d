import { uuidFromKey } from '@veltrana/utils/uuid.utils';

import { hoursAgo } from '../ago';
import type { Backend } from '../area';
import { sampleUserId } from '../authentication/sample';
import { contentId } from '../caisy/contentId';
import { addNotification } from '../notifications/notifications';
import { DISCUSSED_ARTICLE, LENA, nameOf, PEOPLE } from '../story';
import { addComment, addUpvote, findComment } from './comments';
import { type SampleComment, type SampleReply, THREAD } from './thread';

const ARTICLE = {
  contentPieceId: contentId('article', DISCUSSED_ARTICLE.key),
  contentPieceType: 'article',
} as const;

/** What the others wrote among themselves. */
export function fillComments(backend: Backend) {
  for (const comment of THREAD.filter(({ by }) => by !== LENA)) {
    const id = write(backend, comment, { id: idOf(comment) });
    for (const reply of comment.replies ?? [])
      if (!isAbout(reply, LENA)) write(backend, reply, { parentId: id });
  }
}

/** The student's comments and replies in Lena's place, with what others answered. Answers their number. */
export function fillStudentsComments(backend: Backend, studentId: string) {
  let count = 0;
  for (const comment of THREAD) {
    const isOwn = comment.by === LENA;
    const parentId = isOwn ? write(backend, comment, { studentId }) : idOf(comment);
    if (!findComment(backend.db, parentId)) continue; // deleted since, or just now as their own
    const replies = (comment.replies ?? []).filter((reply) => isOwn || isAbout(reply, LENA));
    for (const reply of replies) {
      const commentId = write(backend, reply, { parentId, studentId });
      if (reply.by !== LENA) tellStudent(backend, { studentId, commentId }, reply);
    }
    count += replies.length + Number(isOwn);
  }
  return count;
}

const idOf = ({ hoursAgo: hours }: SampleComment) => uuidFromKey(`comment:${hours}`);
const isAbout = ({ by, to }: SampleReply, person: string) => by === person || to === person;

type Place = { id?: string; parentId?: string; studentId?: string };

function write(backend: Backend, post: SampleReply, { id, parentId, studentId }: Place) {
  const userIdOf = (email: string) => (email === LENA && studentId) || sampleUserId(backend, email);
  const commentId = addComment(backend.db, {
    ...ARTICLE,
    id,
    parentId: parentId ?? null,
    userId: post.by && userIdOf(post.by),
    replyToUserId: post.to ? userIdOf(post.to) : null,
    text: post.text,
    isDeleted: post.isDeleted ? 1 : 0,
    isResolved: post.isResolved ? 1 : 0,
    createdAt: hoursAgo(post.hoursAgo),
    updatedAt: hoursAgo(post.editedHoursAgo ?? post.hoursAgo),
  });
  // Not by the student, whose votes would be gone after the first renewal, and not by those who have only just come.
  PEOPLE.filter(({ email, name }) => name && email !== post.by && email !== LENA)
    .slice(0, post.upvotes ?? 0)
    .forEach(({ email }) => addUpvote(backend.db, commentId, sampleUserId(backend, email)));
  return commentId;
}

/** They have read it since. */
function tellStudent(
  { db }: Backend,
  { studentId, commentId }: { studentId: string; commentId: string },
  { by, hoursAgo: hours }: SampleReply,
) {
  const createdAt = hoursAgo(hours).toISOString();
  addNotification(db, {
    userId: studentId,
    typeIdentifier: 'comment-reply',
    senderName: nameOf(by ?? ''),
    resourceId: ARTICLE.contentPieceId,
    contentPieceType: ARTICLE.contentPieceType,
    commentId,
    createdAt,
    readAt: createdAt,
  });
}
