import { hoursAgo } from '../ago';
import type { Database } from '../database';
import { ANSWER, nameOf, QUESTION } from '../story';
import { addNotification, type NotificationType } from './notifications';

/** She has read what came before her question, and nothing since. */
export function fillNotifications(db: Database, userId: string) {
  const all = [
    ...QUESTION.answers.map(to('answerToForumQuestionPosted')),
    ...QUESTION.upvotes.map(to('forumQuestionUpvoted')),
    to('forumAnswerAccepted')(ANSWER.markedCorrect),
    ...ANSWER.replies.map(to('replyToForumAnswerPosted')),
    ...ANSWER.upvotes.map(to('forumAnswerUpvoted')),
  ];
  for (const { typeIdentifier, by, hours } of all) {
    const createdAt = hoursAgo(hours).toISOString();
    const readAt = hours > QUESTION.hoursAgo ? createdAt : null;
    addNotification(db, { userId, typeIdentifier, senderName: nameOf(by), createdAt, readAt });
  }
  return all.length;
}

function to(typeIdentifier: NotificationType) {
  return ({ by, hoursAgo: hours }: { by: string; hoursAgo: number }) => ({ typeIdentifier, by, hours });
}
