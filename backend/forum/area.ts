import { z } from 'zod';

import type { Area } from '../area';
import { countUnread, notify } from '../notifications/notifications';
import { JONAS, nameOf, QUESTION, storyId } from '../story';
import { router, userProcedure } from '../trpc';
import { countQuestions, questionTables } from './questions';
import { fillForum } from './sample';

export const forum = {
  tables: questionTables,
  fillStudent: (userId, { db }) => fillForum(db, userId),
  happenings: {
    'An answer in the forum': (userId, backend) =>
      notify(backend, {
        userId,
        typeIdentifier: 'answerToForumQuestionPosted',
        senderName: nameOf(JONAS),
        resourceId: storyId(userId, QUESTION.key),
      }),
  },
  procedures: router({
    getOverview: userProcedure.query(({ ctx: { db, user } }) => ({
      unreadAnswerNotificationsCount: countUnread(db, user.id, [
        'answerToForumQuestionPosted',
        'replyToForumAnswerPosted',
      ]),
    })),
    getQuestionsCount: userProcedure
      .input(z.object({ questionIds: z.array(z.guid()).max(1000) }))
      .query(({ ctx: { db }, input }) => ({ count: countQuestions(db, input.questionIds) })),
  }),
} satisfies Area;
