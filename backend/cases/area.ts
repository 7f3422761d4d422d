import { daysAgo } from '../ago';
import type { Area } from '../area';
import { contentId } from '../caisy/contentId';
import { BEGUN_RULING, CASE_PROGRESS } from '../story';
import { router, userProcedure } from '../trpc';
import {
  caseProgressTables,
  readCasesProgress,
  readRulingsProgress,
  rulingProgressTables,
  setCaseProgress,
  setRulingProgress,
} from './progress';

/** How far a user is with each case, and what they wrote. */
export const casesProgress = {
  tables: caseProgressTables,
  fillStudent: (userId, { db }) => {
    const begun = Object.entries(CASE_PROGRESS);
    begun.forEach(([key, progressState], index) =>
      setCaseProgress(db, userId, { caseId: contentId('case', key), progressState }, daysAgo(1 + 2 * index)),
    );
    return begun.length;
  },
  procedures: router({
    getCasesProgress: userProcedure.query(({ ctx: { db, user } }) => readCasesProgress(db, user.id)),
  }),
} satisfies Area;

/** How the games in cases, rulings and learning paths were played. */
export const gamesProgress = { procedures: router({}) } satisfies Area;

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
  }),
} satisfies Area;
