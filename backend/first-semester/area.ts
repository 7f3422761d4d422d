import type { Area } from '../area';
import { router, userProcedure } from '../trpc';
import { readFirstSemesterSets, selectionOf } from './firstSemester';

/** What the platform offers to students in their first semester. */
export const erstiPackage = {
  procedures: router({
    getSelection: userProcedure.query(({ ctx }) => selectionOf(ctx.db, ctx.user.id)),
    getFlashcardSets: userProcedure.query(({ ctx }) => readFirstSemesterSets(ctx.db, ctx.user.id)),
  }),
} satisfies Area;
