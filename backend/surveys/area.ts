import { OnboardingSurveyAnswers } from '@veltrana/shared/events';
import { z } from 'zod';

import type { Area } from '../area';
import { giveFirstSemesterSets } from '../first-semester/firstSemester';
import { router, userProcedure } from '../trpc';
import { answerTables, readAnswers, saveAnswers } from './answers';
import { bookMeeting, hasMeeting, meetingTables, saveMeeting, schedulingPage } from './meetings';
import { fillSurveys } from './sample';

export const surveys = {
  tables: [...answerTables, ...meetingTables],
  fill: fillSurveys,
  routes: {
    'GET /scheduling': schedulingPage,
    'POST /scheduling': (request, { db }) => bookMeeting(request, db),
  },
  procedures: router({
    getIsOnboardingCompleted: userProcedure.query(({ ctx }) => readAnswers(ctx.db, ctx.user.id) !== null),
    getOnboardingSurvey: userProcedure.query(({ ctx }) => readAnswers(ctx.db, ctx.user.id)),
    setOnboardingResult: userProcedure.input(OnboardingSurveyAnswers).mutation(({ ctx, input }) => {
      saveAnswers(ctx.db, ctx.user.id, input);
      giveFirstSemesterSets(ctx.db, ctx.user.id);
    }),

    getOnboardingMeetingStatus: userProcedure.query(({ ctx }) => ({
      hasMeeting: hasMeeting(ctx.db, ctx.user.id),
    })),
    setSurveyInviteeUrl: userProcedure
      .input(z.object({ inviteeUrl: z.url(), type: z.literal('onboarding') }))
      .mutation(({ ctx, input }) => saveMeeting(ctx.db, ctx.user.id, input.inviteeUrl)),

    resetOnboardingForTesting: userProcedure.mutation(({ ctx }) => {
      ctx.db.prepare('delete from onboardingSurvey where userId = ?').run(ctx.user.id);
    }),
  }),
} satisfies Area;
