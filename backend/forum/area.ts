import { randomUUID } from 'node:crypto';

import type { Area } from '../area';
import { mainCategories } from '../caisy/subjects';
import { countUnread } from '../notifications/notifications';
import { router, userProcedure } from '../trpc';
import { addQuestion, questionTables } from './questions';

const HOUR_MS = 3_600_000;

export const forum = {
  tables: questionTables,
  fillStudent: (userId, { db }) => {
    addQuestion(db, {
      id: randomUUID(),
      userId,
      title: 'Verdrängt § 816 BGB die Eingriffskondiktion?',
      legalFieldId: mainCategories[0]!.id,
      createdAt: new Date(Date.now() - 11 * HOUR_MS).toISOString(),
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
