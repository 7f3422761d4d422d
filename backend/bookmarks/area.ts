/*
 * Offers a user's bookmarks as procedures and ties adding one to badges and first steps. Reading
 * and removing go straight to the table, narrowed to the signed-in user.
 */
import { bookmarkSchema } from '@veltrana/shared/library/kinds';

import type { Area } from '../area';
import { countForBadge } from '../badges/earning';
import { router, userProcedure } from '../trpc';
import { completeFirstStep } from '../users/firstSteps';
import { addBookmark, bookmarkTables, readBookmarks, removeBookmark } from './bookmarks';
import { fillBookmarks } from './sample';

/** What a user keeps for later. */
export const bookmarks = {
  tables: bookmarkTables,
  fillStudent: (userId, { db }) => fillBookmarks(db, userId),
  procedures: router({
    getAllBookmarks: userProcedure
      .input(bookmarkSchema.pick({ resourceType: true }).partial().optional())
      .query(({ ctx: { db, user }, input }) => readBookmarks(db, user.id, input?.resourceType)),
    addBookmark: userProcedure.input(bookmarkSchema).mutation(({ ctx, input }) => {
      addBookmark(ctx.db, ctx.user.id, input);
      // Must follow the insert, as the count is read from the table. It also runs for forum
      // questions and repeated bookmarks, which do not raise the number.
      countForBadge('bookmarkedContents', ctx, ctx.user.id);
      const isQuestion = input.resourceType === 'forumQuestion';
      // A forum question completes a different first step than any other kind of content.
      completeFirstStep(ctx, ctx.user.id, isQuestion ? 'bookmark-first-forum-question' : 'add-favorite');
    }),
    removeBookmark: userProcedure
      .input(bookmarkSchema)
      .mutation(({ ctx: { db, user }, input }) => removeBookmark(db, user.id, input)),
  }),
} satisfies Area;
