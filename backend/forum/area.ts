import type { Area } from '../area';
import { countUnread } from '../notifications/notifications';
import { router, userProcedure } from '../trpc';
import { questionTables } from './questions';
import { fillForum } from './sample';

export const forum = {
  tables: questionTables,
  fillStudent: (userId, { db }) => fillForum(db, userId),
  procedures: router({
    getOverview: userProcedure.query(({ ctx: { db, user } }) => ({
      unreadAnswerNotificationsCount: countUnread(db, user.id, [
        'answerToForumQuestionPosted',
        'replyToForumAnswerPosted',
      ]),
    })),
  }),
} satisfies Area;
