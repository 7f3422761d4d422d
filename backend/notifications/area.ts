import { hoursAgo } from '../ago';
import type { Area } from '../area';
import { router, userProcedure } from '../trpc';
import { addNotification, countUnread, notificationTables, type NotificationType } from './notifications';

export const notifications = {
  tables: notificationTables,
  fillStudent: (userId, { db }) => {
    for (const [typeIdentifier, senderName, hours, isRead] of SAMPLES) {
      const createdAt = hoursAgo(hours).toISOString();
      const readAt = isRead ? createdAt : null;
      addNotification(db, { userId, typeIdentifier, senderName, createdAt, readAt });
    }
    return SAMPLES.length;
  },
  procedures: router({
    getAmountOfUnreadNotifications: userProcedure.query(({ ctx: { db, user } }) => ({
      count: countUnread(db, user.id),
    })),
  }),
} satisfies Area;

// Lena asked something eleven hours ago, and has not looked since.
const SAMPLES: [NotificationType, senderName: string, hoursAgo: number, isRead: boolean][] = [
  ['answerToForumQuestionPosted', 'Jonas Weber', 2, false],
  ['answerToForumQuestionPosted', 'Aylin Demir', 7, false],
  ['forumQuestionUpvoted', 'Aylin Demir', 7, false],
  ['forumAnswerAccepted', 'Paul Krüger', 50, true],
  ['replyToForumAnswerPosted', 'Paul Krüger', 53, true],
  ['forumAnswerUpvoted', 'Miriam Vogt', 190, true],
];
