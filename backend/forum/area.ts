import type { Area } from '../area';
import { countUnread, notify } from '../notifications/notifications';
import { JONAS, nameOf, QUESTION, storyId } from '../story';
import { router, userProcedure } from '../trpc';
import { questionTables } from './questions';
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
  }),
} satisfies Area;
