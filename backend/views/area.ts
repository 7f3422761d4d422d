/*
 * Joins the record of looked-at contents and the read marks into one area with its tables, sample
 * data and procedures. The two are separate: a view is added at each look and never makes an
 * article read, while a read mark is set or taken back on request. Every procedure works on the
 * signed-in user's own rows. Both ways of changing a read mark run through one function, which
 * also moves the first steps and badges along.
 */
import { contentItemViewSchema, RESOURCE_TYPES } from '@veltrana/shared/library/kinds';
import { z } from 'zod';

import type { Area, Backend } from '../area';
import { countForBadge } from '../badges/earning';
import { router, userProcedure } from '../trpc';
import { completeFirstStep } from '../users/firstSteps';
import { isArticleRead, markArticle, readArticleIds, readArticleTables } from './readArticles';
import { fillReadArticles, fillViews } from './sample';
import { addView, countViews, readLatestViews, readViews, viewTables } from './views';

/**
 * Bounds both page sizes; the query fetches one row more than asked, so at most 101.
 */
const pageSize = z.number().int().min(1).max(100);
/**
 * Taken from the view schema, so that an id accepted for a view is accepted for a read mark, too.
 */
const articleId = contentItemViewSchema.shape.itemId;

/** What people looked at, and what they have read. */
export const views = {
  tables: [...viewTables, ...readArticleTables],
  // Both fillers return a count, and the sum is what this one reports.
  fillStudent: (userId, { db }) => fillViews(db, userId) + fillReadArticles(db, userId),
  procedures: router({
    getViewsHistory: userProcedure
      .input(
        z.object({
          cursor: z.iso.datetime().nullish(),
          initialPageSize: pageSize,
          loadMorePageSize: pageSize,
          itemTypes: z.array(z.enum(RESOURCE_TYPES)).optional(),
        }),
      )
      .query(({ ctx: { db, user }, input: { cursor, initialPageSize, loadMorePageSize, itemTypes } }) =>
        readViews(db, user.id, {
          before: cursor,
          limit: cursor ? loadMorePageSize : initialPageSize,
          itemTypes,
        }),
      ),

    addContentItemView: userProcedure
      .input(contentItemViewSchema)
      .mutation(({ ctx: { db, user }, input }) => addView(db, user.id, input, new Date())),
    getLastViewedContentItems: userProcedure
      .input(contentItemViewSchema.pick({ itemType: true }))
      .query(({ ctx: { db, user }, input }) => readLatestViews(db, user.id, input.itemType)),
    getContentItemViewsCount: userProcedure.query(({ ctx: { db, user } }) => countViews(db, user.id)),

    getSeenArticles: userProcedure.query(({ ctx: { db, user } }) =>
      readLatestViews(db, user.id, 'article').map(({ itemId }) => itemId),
    ),
    getReadArticles: userProcedure.query(({ ctx: { db, user } }) => readArticleIds(db, user.id)),
    getArticleHasRead: userProcedure
      .input(articleId)
      .query(({ ctx: { db, user }, input }) => isArticleRead(db, user.id, input)),
    setArticleHasRead: userProcedure
      .input(z.object({ articleId, hasRead: z.boolean() }))
      .mutation(({ ctx, input }) => mark(ctx, ctx.user.id, input)),
    toggleArticleHasRead: userProcedure
      .input(articleId)
      .mutation(({ ctx, input }) =>
        mark(ctx, ctx.user.id, { articleId: input, hasRead: !isArticleRead(ctx.db, ctx.user.id, input) }),
      ),
  }),
} satisfies Area;

/** Answers whether the article counts as read now. */
function mark(backend: Backend, userId: string, input: Parameters<typeof markArticle>[2]) {
  // Stored before the follow-ups, which run only when the article is marked as read. Taking a mark
  // back leaves the first step and the badge count untouched here. Marking an article that is
  // already read stores nothing new but still runs both follow-ups, so they have to bear
  // repetition.
  markArticle(backend.db, userId, input);
  if (input.hasRead) {
    completeFirstStep(backend, userId, 'read-first-article');
    countForBadge('fieldsOfReadArticles', backend, userId);
  }
  return input.hasRead;
}
