/*
 * Each function stores the change first and then notifies the author concerned, under the
 * question's id and the answer's.
 */
import type { Backend } from '../area';
import { notify } from '../notifications/notifications';
import { addAnswer, type AnswerRow, findAnswer, markAsCorrect, type NewAnswer } from './answers';

// What others do with somebody's post, and how its author hears of it.

export function answer(
  backend: Pick<Backend, 'db' | 'events'>,
  answered: NewAnswer & { questionAuthor: string },
) {
  // questionAuthor is split off because the table has no such column.
  const { questionAuthor, ...fields } = answered;
  const answerId = addAnswer(backend.db, fields);
  // A reply notifies the author of the answer above, not the author of the question. Without a
  // parent the notification goes to questionAuthor.
  const parent = fields.answerId === null ? undefined : findAnswer(backend.db, fields.answerId);
  notify(backend, {
    typeIdentifier: parent ? 'replyToForumAnswerPosted' : 'answerToForumQuestionPosted',
    by: fields.userId,
    userId: parent?.userId ?? questionAuthor,
    resourceId: fields.questionId,
    forumAnswerId: answerId,
  });
}

/** For the moderation. */
export function acceptAnswer(backend: Backend, { id, userId, questionId }: AnswerRow, moderator: string) {
  markAsCorrect(backend.db, id);
  notify(backend, {
    typeIdentifier: 'forumAnswerAccepted',
    by: moderator,
    userId,
    resourceId: questionId,
    forumAnswerId: id,
  });
}
