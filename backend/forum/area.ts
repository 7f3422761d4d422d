import { randomUUID } from 'node:crypto';

import { hoursAgo } from '../ago';
import type { Area } from '../area';
import { mainCategories } from '../caisy/subjects';
import { countUnread } from '../notifications/notifications';
import { router, userProcedure } from '../trpc';
import { addQuestion, questionTables } from './questions';

export const forum = {
  tables: questionTables,
  fillStudent: (userId, { db }) => {
    addQuestion(db, {
      id: randomUUID(),
      userId,
      title: 'Verdrängt § 816 BGB die Eingriffskondiktion?',
      legalFieldId: mainCategories[0]!.id,
      createdAt: hoursAgo(11).toISOString(),
    });
    return 1;
  },
  procedures: router({
    getOverview: userProcedure.query(({ ctx: { db, user } }) => ({
      unreadAnswerNotificationsCount: countUnread(db, user.id, [
        'answerToForumQuestionPosted',
        'replyToForumAnswerPosted',
      ]),
    })),
  }),
} satisfies Area;
