import type { Backend } from '../area';
import type { Database } from '../database';
import { notify, type NotificationType, takeBackNotification } from '../notifications/notifications';
import { usernameOf } from '../users/profile';
import { addAnswer, type AnswerRow, findAnswer, markAsCorrect, type NewAnswer } from './answers';

// What others do with somebody's post, and how its author hears of it.

export type Happened = {
  typeIdentifier: NotificationType;
  by: string;
  /** Whose post it is about. */
  author: string;
  questionId: string;
  answerId?: string;
};

export function answer(
  backend: Pick<Backend, 'db' | 'events'>,
  answered: NewAnswer & { questionAuthor: string },
) {
  const { questionAuthor, ...fields } = answered;
  const answerId = addAnswer(backend.db, fields);
  const parent = fields.answerId === null ? undefined : findAnswer(backend.db, fields.answerId);
  tellAuthor(backend, {
    typeIdentifier: parent ? 'replyToForumAnswerPosted' : 'answerToForumQuestionPosted',
    by: fields.userId,
    author: parent?.userId ?? questionAuthor,
    questionId: fields.questionId,
    answerId,
  });
}

/** For the moderation. */
export function acceptAnswer(backend: Backend, { id, userId, questionId }: AnswerRow, moderator: string) {
  markAsCorrect(backend.db, id);
  tellAuthor(backend, {
    typeIdentifier: 'forumAnswerAccepted',
    by: moderator,
    author: userId,
    questionId,
    answerId: id,
  });
}

export function tellAuthor(backend: Pick<Backend, 'db' | 'events'>, happened: Happened) {
  if (happened.by !== happened.author) notify(backend, toNotification(backend.db, happened));
}

/** An upvote that was withdrawn is no news. */
export function untellAuthor({ db }: Pick<Backend, 'db'>, happened: Happened) {
  takeBackNotification(db, toNotification(db, happened));
}

function toNotification(db: Database, { typeIdentifier, by, author, questionId, answerId }: Happened) {
  return {
    userId: author,
    typeIdentifier,
    senderName: usernameOf(db, by),
    resourceId: questionId,
    ...(answerId && { forumAnswerId: answerId }),
  };
}
