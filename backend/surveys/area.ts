import { OnboardingSurveyAnswers } from '@veltrana/shared/events';

import type { Area } from '../area';
import { router, userProcedure } from '../trpc';
import { answerTables, readAnswers, saveAnswers } from './answers';
import { fillSurveys } from './sample';

export const surveys = {
  tables: answerTables,
  fill: fillSurveys,
  procedures: router({
    getIsOnboardingCompleted: userProcedure.query(({ ctx }) => readAnswers(ctx.db, ctx.user.id) !== null),
    getOnboardingSurvey: userProcedure.query(({ ctx }) => readAnswers(ctx.db, ctx.user.id)),
    setOnboardingResult: userProcedure.input(OnboardingSurveyAnswers).mutation(({ ctx, input }) => {
      saveAnswers(ctx.db, ctx.user.id, input);
    }),
    resetOnboardingForTesting: userProcedure.mutation(({ ctx }) => {
      ctx.db.prepare('delete from onboardingSurvey where userId = ?').run(ctx.user.id);
    }),
  }),
} satisfies Area;
