/*
 * Connects the progress of cases, games and rulings to the API, as three areas that each bring
 * their tables, their sample data and their procedures. The procedures validate the input with the
 * shared schemas and pass it on to the stores, with the user taken from the context and not from
 * the input. Completed cases and played games also count towards badges, while progress with
 * rulings is just stored.
 */
import {
  caseProgressSchema,
  gameProgressInputSchema,
  gamesProgressQuerySchema,
  rulingProgressSchema,
} from '@veltrana/shared/cases/progress';
import { z } from 'zod';

import type { Area } from '../area';
import { countForBadge } from '../badges/earning';
import { router, userProcedure } from '../trpc';
import { completeFirstStep } from '../users/firstSteps';
import { exportSolutions } from './exportSolutions';
import { addGameResult, gameResultTables, readGamesProgress } from './gameResults';
import { caseProgress, rulingProgress } from './progress';
import { fillCases, fillGames, fillRulings } from './sample';
import { addSolution, readSolutions, solutionTables } from './solutions';

/**
 * Picked from the full schema, so that reading and resetting accept the same ids as saving does.
 */
const ofCase = caseProgressSchema.pick({ caseId: true });
const ofRuling = rulingProgressSchema.pick({ recentRulingCaseId: true });

/** How far a user is with each case, and what they wrote. */
export const casesProgress = {
  tables: [...caseProgress.tables, ...solutionTables],
  // The helpers take the database first and the user second, the reverse of the order in which an
  // area is called.
  fillStudent: (userId, { db }) => fillCases(db, userId),
  exportFiles: (userId, { db }) => exportSolutions(db, userId),
  procedures: router({
    getCasesProgress: userProcedure.query(({ ctx: { db, user } }) => caseProgress.readAll(db, user.id)),
    getCaseProgress: userProcedure
      .input(ofCase)
      .query(({ ctx: { db, user }, input }) => caseProgress.read(db, user.id, input.caseId)),
    setProgressState: userProcedure.input(caseProgressSchema).mutation(({ ctx, input }) => {
      // Saving comes first: if it throws, neither the first step nor a badge is touched.
      caseProgress.set(ctx.db, ctx.user.id, input);
      // Other states are merely saved. The earlier state is not compared, so sending "completed"
      // again for the same case runs the three calls below again.
      if (input.progressState === 'completed') {
        completeFirstStep(ctx, ctx.user.id, 'solve-first-case');
        countForBadge('solvedCases', ctx, ctx.user.id);
        // One completed case feeds two badges, one for the cases and one for their fields.
        countForBadge('fieldsOfSolvedCases', ctx, ctx.user.id);
      }
    }),
    resetProgress: userProcedure
      .input(ofCase)
      .mutation(({ ctx: { db, user }, input }) => caseProgress.reset(db, user.id, input.caseId)),
    getAllSubmittedSolutions: userProcedure
      .input(ofCase)
      .query(({ ctx: { db, user }, input }) => readSolutions(db, user.id, input.caseId)),
    submitSolution: userProcedure
      .input(ofCase.extend({ solution: z.string() }))
      .mutation(({ ctx: { db, user }, input }) => addSolution(db, user.id, input)),
  }),
} satisfies Area;

/** How the games in cases, rulings and learning paths were played. */
export const gamesProgress = {
  tables: gameResultTables,
  fillStudent: (userId, { db }) => fillGames(db, userId),
  procedures: router({
    getGamesProgress: userProcedure
      .input(gamesProgressQuerySchema)
      .query(({ ctx: { db, user }, input }) => readGamesProgress(db, user.id, input)),
    setGameProgress: userProcedure.input(gameProgressInputSchema).mutation(({ ctx, input }) => {
      // Stored before it is counted, in the same order as with the cases. There is no condition on
      // the result, so a game counts however it went.
      addGameResult(ctx.db, ctx.user.id, input);
      countForBadge('playedGames', ctx, ctx.user.id);
    }),
  }),
} satisfies Area;

/** How far a user is with each ruling. */
export const recentRulingCaseProgress = {
  tables: rulingProgress.tables,
  // Sample progress for rulings is filled separately from that for cases, as each area owns its
  // own tables.
  fillStudent: (userId, { db }) => fillRulings(db, userId),
  procedures: router({
    getRecentRulingCasesProgress: userProcedure.query(({ ctx: { db, user } }) =>
      rulingProgress.readAll(db, user.id),
    ),
    getProgress: userProcedure
      .input(ofRuling)
      .query(({ ctx: { db, user }, input }) => rulingProgress.read(db, user.id, input.recentRulingCaseId)),
    setProgressState: userProcedure
      .input(rulingProgressSchema)
      .mutation(({ ctx: { db, user }, input }) => rulingProgress.set(db, user.id, input)),
    resetProgress: userProcedure
      .input(ofRuling)
      .mutation(({ ctx: { db, user }, input }) =>
        rulingProgress.reset(db, user.id, input.recentRulingCaseId),
      ),
  }),
} satisfies Area;
