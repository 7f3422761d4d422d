import {
  caseProgressSchema,
  gameProgressInputSchema,
  gamesProgressQuerySchema,
  rulingProgressSchema,
} from '@veltrana/shared/cases/progress';
import { z } from 'zod';

import { daysAgo } from '../ago';
import type { Area } from '../area';
import { contentId } from '../caisy/contentId';
import { BEGUN_RULING, CASE_PROGRESS } from '../story';
import { router, userProcedure } from '../trpc';
import { addGameResult, gameResultTables, readGamesProgress } from './gameResults';
import {
  caseProgressTables,
  readCaseProgress,
  readCasesProgress,
  readRulingProgress,
  readRulingsProgress,
  resetCase,
  rulingProgressTables,
  setCaseProgress,
  setRulingProgress,
} from './progress';
import { addSolution, readSolutions, solutionTables } from './solutions';

const ofCase = caseProgressSchema.pick({ caseId: true });

/** How far a user is with each case, and what they wrote. */
export const casesProgress = {
  tables: [...caseProgressTables, ...solutionTables],
  fillStudent: (userId, { db }) => {
    const begun = Object.entries(CASE_PROGRESS);
    begun.forEach(([key, progressState], index) =>
      setCaseProgress(db, userId, { caseId: contentId('case', key), progressState }, daysAgo(1 + 2 * index)),
    );
    return begun.length;
  },
  procedures: router({
    getCasesProgress: userProcedure.query(({ ctx: { db, user } }) => readCasesProgress(db, user.id)),
    getCaseProgress: userProcedure
      .input(ofCase)
      .query(({ ctx: { db, user }, input }) => readCaseProgress(db, user.id, input.caseId)),
    setProgressState: userProcedure
      .input(caseProgressSchema)
      .mutation(({ ctx: { db, user }, input }) => setCaseProgress(db, user.id, input)),
    resetProgress: userProcedure
      .input(ofCase)
      .mutation(({ ctx: { db, user }, input }) => resetCase(db, user.id, input.caseId)),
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
  procedures: router({
    getGamesProgress: userProcedure
      .input(gamesProgressQuerySchema)
      .query(({ ctx: { db, user }, input }) => readGamesProgress(db, user.id, input)),
    setGameProgress: userProcedure
      .input(gameProgressInputSchema)
      .mutation(({ ctx: { db, user }, input }) => addGameResult(db, user.id, input)),
  }),
} satisfies Area;

/** How far a user is with each ruling. */
export const recentRulingCaseProgress = {
  tables: rulingProgressTables,
  fillStudent: (userId, { db }) => {
    const recentRulingCaseId = contentId('ruling', BEGUN_RULING);
    setRulingProgress(db, userId, { recentRulingCaseId, progressState: 'completing-tests' }, daysAgo(2));
    return 1;
  },
  procedures: router({
    getRecentRulingCasesProgress: userProcedure.query(({ ctx: { db, user } }) =>
      readRulingsProgress(db, user.id),
    ),
    getProgress: userProcedure
      .input(rulingProgressSchema.pick({ recentRulingCaseId: true }))
      .query(({ ctx: { db, user }, input }) => readRulingProgress(db, user.id, input.recentRulingCaseId)),
    setProgressState: userProcedure
      .input(rulingProgressSchema)
      .mutation(({ ctx: { db, user }, input }) => setRulingProgress(db, user.id, input)),
  }),
} satisfies Area;
