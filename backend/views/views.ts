/*
 * Stores each look at a content as a row of its own and reads them back in three ways. The history
 * comes in pages and reaches back 14 days; the latest look per content and the total count know no
 * such limit. Times are kept as ISO texts in UTC, whose alphabetical order is their order in time,
 * and all comparisons in the queries rely on that.
 */
import { randomUUID } from 'node:crypto';

import {
  type BookmarkResourceType as ContentItemType,
  type ContentItemViewInput,
  RESOURCE_TYPES,
} from '@veltrana/shared/library/kinds';

import { daysAgo } from '../ago';
import { type Database, insert, readValue } from '../database';
import { findQuestion } from '../forum/questions';
import { viewerOf } from '../forum/viewer';

const HISTORY_DAYS = 14;

export const viewTables = [
  `create table contentView (
    id text primary key,
    userId text not null references user (id) on delete cascade,
    itemId text not null,
    itemType text not null,
    viewedAt text not null
  )`,
  'create index contentViewByTime on contentView (userId, viewedAt)',
];

/**
 * Looking again adds another row instead of changing the old one, so readers that want each
 * content once must group.
 */
export function addView(
  db: Database,
  userId: string,
  { itemId, itemType }: ContentItemViewInput,
  viewedAt: Date,
) {
  const view = { id: randomUUID(), userId, itemId, itemType, viewedAt: viewedAt.toISOString() };
  insert(db, 'into contentView', view);
}

type PageRequest = {
  /** When the last item of the page before was viewed. */
  before?: string | null;
  limit: number;
  itemTypes?: readonly ContentItemType[];
};

/** The newest come first, and what is too old doesn't come at all. */
export function readViews(
  db: Database,
  userId: string,
  { before, limit, itemTypes = RESOURCE_TYPES }: PageRequest,
) {
  // One row more than the limit is fetched, only to learn whether another page follows. Without a
  // cursor, '9' stands in as the upper bound: it sorts after any ISO text of a year starting with
  // 2. The types travel as one JSON array, so the statement stays the same however many there are.
  const views = db
    .prepare<[object], ContentItemViewInput & { id: string; viewedAt: string }>(
      `select id, itemId, itemType, viewedAt from contentView
       where userId = @userId and viewedAt < @before and viewedAt > @oldest
         and itemType in (select value from json_each(@itemTypes))
       order by viewedAt desc limit @limit + 1`,
    )
    .all({
      userId,
      limit,
      before: before ?? '9',
      oldest: daysAgo(HISTORY_DAYS).toISOString(),
      itemTypes: JSON.stringify(itemTypes),
    });

  const viewer = viewerOf(db, userId);
  const visitedItems = views.slice(0, limit).map((view) => {
    // Looked up for this viewer at reading time, so the title is the current one; a question that
    // isn't found leaves the view in the list with null.
    const question = view.itemType === 'forumQuestion' ? findQuestion(db, viewer, view.itemId) : undefined;
    return {
      ...view,
      viewedAt: new Date(view.viewedAt),
      forumQuestion: question ? { title: question.title, legalFieldId: question.legalFieldId } : null,
    };
  });
  // With a limit of 20 and 21 rows, the cursor is the time of the twentieth, the last one shown;
  // the next page starts strictly before it. With 20 rows or fewer it is null, and the history
  // ends.
  return { visitedItems, nextCursor: views.length > limit ? views[limit - 1]!.viewedAt : null };
}

/** The latest look at each content of a type, however long ago. */
export function readLatestViews(db: Database, userId: string, itemType: ContentItemType) {
  return db
    .prepare<[string, string], { itemId: string; viewedAt: string }>(
      `select itemId, max(viewedAt) as viewedAt from contentView where userId = ? and itemType = ?
       group by itemId order by viewedAt desc`,
    )
    .all(userId, itemType)
    .map(({ itemId, viewedAt }) => ({ itemId, viewedDate: new Date(viewedAt) }));
}

export function countViews(db: Database, userId: string) {
  // A count yields a row even for a user without views, hence the assertion.
  return readValue<number>(db, 'select count(*) from contentView where userId = ?', userId)!;
}
