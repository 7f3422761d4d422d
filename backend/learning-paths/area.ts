/*
 * Lets a signed-in user read and change their state in the learning paths over the API. Each input
 * is checked by a shared schema and then handed, with the user's id, to a function of
 * `progress.ts` that does the storing. Two of the mutations go on to complete one of the user's
 * first steps once the storing has succeeded.
 */
import {
  earlyStartSchema,
  learningPathProgressSchema,
  unitTestSchema,
} from '@veltrana/shared/learning-paths/records';

import type { Area } from '../area';
import { router, userProcedure } from '../trpc';
import { completeFirstStep } from '../users/firstSteps';
import {
  beginUnitTest,
  completeUnitTest,
  learningPathTables,
  readLearningPathsProgress,
  setLearningPathProgress,
  startUnitEarly,
} from './progress';
import { fillLearningPaths } from './sample';

/** How far a user is with each learning path. */
export const learningPath = {
  tables: learningPathTables,
  fillStudent: (userId, { db }) => fillLearningPaths(db, userId),
  procedures: router({
    getAllLearningPathsProgressForOverview: userProcedure.query(({ ctx: { db, user } }) =>
      readLearningPathsProgress(db, user.id),
    ),
    setLearningPathProgress: userProcedure.input(learningPathProgressSchema).mutation(({ ctx, input }) => {
      // Throws for an unknown path, so the first step below is reached only with a path that
      // exists.
      setLearningPathProgress(ctx.db, ctx.user.id, input);
      if (input.progressState !== 'not-started')
        completeFirstStep(ctx, ctx.user.id, 'start-first-learning-path');
    }),
    startLearningPathUnitEarly: userProcedure
      .input(earlyStartSchema)
      .mutation(({ ctx: { db, user }, input }) => startUnitEarly(db, user.id, input)),
    insertLearningPathUnitProgress: userProcedure
      .input(unitTestSchema)
      .mutation(({ ctx: { db, user }, input }) => beginUnitTest(db, user.id, input)),
    insertLearningPathUnitCompletion: userProcedure.input(unitTestSchema).mutation(({ ctx, input }) => {
      // Has to come first: a test that is not part of the path throws here, and then no first step
      // is completed.
      completeUnitTest(ctx.db, ctx.user.id, input);
      completeFirstStep(ctx, ctx.user.id, 'complete-first-learning-path-test');
    }),
  }),
} satisfies Area;
