import type { Area } from '../area';
import { countUnread } from '../notifications/notifications';
import { router, userProcedure } from '../trpc';

export const forum = {
  procedures: router({
    getOverview: userProcedure.query(({ ctx: { db, user } }) => ({
      unreadAnswerNotificationsCount: countUnread(db, user.id, [
        'answerToForumQuestionPosted',
        'replyToForumAnswerPosted',
      ]),
    })),
  }),
} satisfies Area;
