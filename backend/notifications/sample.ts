import { hoursAgo } from '../ago';
import type { Database } from '../database';
import { findAnswer } from '../forum/answers';
import { ANSWER, nameOf, PAUL, QUESTION, storyId } from '../story';
import { addNotification, type NotificationType } from './notifications';

type Cause = { by: string; hoursAgo: number; key?: string };

/** She has read what came before her question, and nothing since. */
export function fillNotifications(db: Database, userId: string) {
  type About = { resourceId: string; forumAnswerId?: string };
  function tell(typeIdentifier: NotificationType, about: About, causes: readonly Cause[]) {
    for (const { by, hoursAgo: hours, key } of causes) {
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
    }
    return causes.length;
  }

  const question = { resourceId: storyId(userId, QUESTION.key) };
  const answer = {
    resourceId: storyId(PAUL, ANSWER.question.key),
    forumAnswerId: storyId(userId, ANSWER.key),
  };
  const count =
    tell('answerToForumQuestionPosted', question, QUESTION.answers) +
    tell('forumQuestionUpvoted', question, QUESTION.upvotes);
  if (!findAnswer(db, answer.forumAnswerId)) return count; // Paul's question is gone
  return (
    count +
    tell('forumAnswerAccepted', answer, [ANSWER.markedCorrect]) +
    tell('replyToForumAnswerPosted', answer, ANSWER.replies) +
    tell('forumAnswerUpvoted', answer, ANSWER.upvotes)
  );
}
