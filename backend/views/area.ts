import { z } from 'zod';

import type { Area } from '../area';
import { router, userProcedure } from '../trpc';
import { fillViews } from './sample';
import { CONTENT_ITEM_TYPES, readViews, viewTables } from './views';

const pageSize = z.number().int().min(1).max(100);

/** What people looked at. */
export const views = {
  tables: viewTables,
  fillStudent: (userId, { db }) => fillViews(db, userId),
  procedures: router({
    getViewsHistory: userProcedure
      .input(
        z.object({
          cursor: z.iso.datetime().nullish(),
          initialPageSize: pageSize,
          loadMorePageSize: pageSize,
          itemTypes: z.array(z.enum(CONTENT_ITEM_TYPES)).optional(),
        }),
      )
      .query(({ ctx: { db, user }, input: { cursor, initialPageSize, loadMorePageSize, itemTypes } }) =>
        readViews(db, user.id, {
          before: cursor,
          limit: cursor ? loadMorePageSize : initialPageSize,
          itemTypes,
        }),
      ),
  }),
} satisfies Area;
