import { hoursAgo } from '../ago';
import type { Database } from '../database';
import { ANSWER, nameOf, PAUL, QUESTION, storyId } from '../story';
import { addNotification, type NotificationType } from './notifications';

type Cause = { by: string; hoursAgo: number; key?: string };

/** She has read what came before her question, and nothing since. */
export function fillNotifications(db: Database, userId: string) {
  const aboutQuestion = { resourceId: storyId(userId, QUESTION.key) };
  const aboutAnswer = {
    resourceId: storyId(PAUL, ANSWER.question.key),
    forumAnswerId: storyId(userId, ANSWER.key),
  };
  const add =
    (typeIdentifier: NotificationType, about: { resourceId: string; forumAnswerId?: string }) =>
    ({ by, hoursAgo: hours, key }: Cause) => {
      const createdAt = hoursAgo(hours).toISOString();
      const readAt = hours > QUESTION.hoursAgo ? createdAt : null;
      const answer = key && { forumAnswerId: storyId(userId, key) };
      addNotification(db, {
        userId,
        typeIdentifier,
        senderName: nameOf(by),
        ...about,
        ...answer,
        createdAt,
        readAt,
      });
    };

  QUESTION.answers.forEach(add('answerToForumQuestionPosted', aboutQuestion));
  QUESTION.upvotes.forEach(add('forumQuestionUpvoted', aboutQuestion));
  add('forumAnswerAccepted', aboutAnswer)(ANSWER.markedCorrect);
  ANSWER.replies.forEach(add('replyToForumAnswerPosted', aboutAnswer));
  ANSWER.upvotes.forEach(add('forumAnswerUpvoted', aboutAnswer));
  return (
    QUESTION.answers.length + QUESTION.upvotes.length + 1 + ANSWER.replies.length + ANSWER.upvotes.length
  );
}
