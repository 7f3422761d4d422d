/*
 * Defines the tables for cards and cloze texts and reads cards from them. The lists, the due cards
 * and the lookup by ids share `SELECT_CARDS`, which adds the full cloze text and the sets to each
 * row, and hand their rows to `toCards`, which parses JSON and dates into the records that clients
 * get. Which cards count is decided by `MATCHES_FILTER` with the values of `cardFilterValues`, so
 * a list and its statistics agree. Times are ISO texts in UTC, which is why SQL can compare and
 * sort them as they are.
 */
import type { FsrsCard } from '@veltrana/fsrs';
import type { FlashcardContent } from '@veltrana/shared/flashcards/content';
import type { FlashcardSortKey } from '@veltrana/shared/flashcards/inputs';
import { getNextDayBoundary } from '@veltrana/shared/flashcards/learningDay';
import type {
  FlashcardOverviewItem,
  FlashcardSetRef,
  FlashcardStatistics,
} from '@veltrana/shared/flashcards/records';

import type { Database } from '../database';
import { usernameOf } from '../users/profile';
import { type CardFilter, cardFilterValues, MATCHES_FILTER } from './cardFilter';
import { tagsFrom } from './tags';

/**
 * The order matters: `clozeText` stands before the table that references it, and the last
 * statement drops a column that the `create table` above still names. `reviewedAt` therefore does
 * not exist once all have run.
 */
export const cardTables = [
  'drop table if exists flashcard', // its cards had no contents
  `create table clozeText (
    id text primary key,
    userId text not null references user (id) on delete cascade,
    content text not null -- HTML with all gaps
  )`,
  `create table flashcard (
    id text primary key,
    userId text not null references user (id) on delete cascade,
    content text not null, -- JSON
    searchText text not null, -- in lower case, without markup
    clozeTextId text references clozeText (id) on delete cascade,
    clozeIndex integer,
    contentPieceId text,
    contentPieceType text,
    createdBy text not null, -- JSON
    creationLocation text not null, -- JSON
    tagIds text not null, -- JSON
    createdAt text not null,
    updatedAt text not null,
    versionNumber integer not null default 1,
    deletedAt text, -- in the trash since then
    -- What the student remembers; without a due date they have never seen the card.
    dueAt text,
    reviewedAt text,
    repetitions integer not null default 0,
    memory text -- JSON, all of it
  )`,
  'create index flashcardOfUser on flashcard (userId)',
  'create index flashcardOfClozeText on flashcard (clozeTextId)',
  'alter table flashcard drop column reviewedAt', // devices disagree about the time
];

/**
 * A row as SQLite gives it: `content`, `tagIds`, `memory` and `sets` are JSON, and times are
 * texts. `clozeText` and `sets` are no columns of `flashcard` but come from `SELECT_CARDS`.
 */
type CardRow = {
  id: string;
  content: string;
  clozeTextId: string | null;
  clozeIndex: number | null;
  clozeText: string | null;
  contentPieceId: string | null;
  contentPieceType: FlashcardOverviewItem['contentPieceType'];
  tagIds: string;
  createdAt: string;
  updatedAt: string;
  versionNumber: number;
  memory: string | null;
  sets: string;
};

/**
 * The left join keeps cards that have no cloze text. A card in no set gets `[]` and not null, so
 * its sets can be parsed without a check. Sets in the trash are listed as well, with their
 * `deletedAt`.
 */
const SELECT_CARDS = `
  select flashcard.*, clozeText.content as clozeText, (
    select json_group_array(json_object('id', flashcardSet.id, 'name', name, 'deletedAt', flashcardSet.deletedAt))
    from flashcardInSet join flashcardSet on flashcardSet.id = setId
    where flashcardId = flashcard.id
  ) as sets
  from flashcard left join clozeText on clozeText.id = clozeTextId`;

const PAGE_SIZE = 50;

/**
 * The keys are put into the SQL text itself, so they have to come from this table and not from
 * input. '9999' sorts after the ISO times, and it also spares the cursor a comparison with null,
 * which would drop cards never seen from later pages.
 */
const ORDERS: Record<FlashcardSortKey, { key: string; isRising: boolean }> = {
  dueDate: { key: `coalesce(dueAt, '9999')`, isRising: true }, // those never seen come last
  createdAt: { key: 'createdAt', isRising: false },
  updatedAt: { key: 'updatedAt', isRising: false },
};

type ListRequest = { filter: CardFilter; sortBy: FlashcardSortKey; cursor?: string | null };

/** A page begins after the card that the last one ended with, so that none is lost when cards come or go meanwhile. */
export function listCards(db: Database, userId: string, { cursor, filter, sortBy }: ListRequest) {
  const { isRising, key } = ORDERS[sortBy];
  // The cursor is the sort key and the row number of the last card shown: `9999|120` goes on after
  // row 120 among the cards never seen. Neither part contains a bar. Without a cursor both are
  // null and the page starts at the top.
  const [lastKey = null, lastRow = null] = cursor?.split('|') ?? [];
  const values = cardFilterValues(db, userId, filter);
  const direction = isRising ? 'asc' : 'desc';

  // Key and row number are compared as a pair, so cards with equal keys are neither skipped nor
  // shown twice. The outer query sorts again because a join does not promise to keep the order of
  // `page`.
  const rows = db
    .prepare<object, CardRow & { sortKey: string; pageRow: number }>(
      // Cards that came together, as an imported deck does, keep their order.
      `with page as (
         select id as pageId, ${key} as sortKey, rowid as pageRow from flashcard where ${MATCHES_FILTER}
           and (@lastRow is null or (${key}, rowid) ${isRising ? '>' : '<'} (@lastKey, @lastRow))
         order by sortKey ${direction}, pageRow ${direction} limit ${PAGE_SIZE + 1}
       )
       select cards.*, sortKey, pageRow from page join (${SELECT_CARDS}) as cards on cards.id = pageId
       order by sortKey ${direction}, pageRow ${direction}`,
    )
    .all({ ...values, lastKey, lastRow: lastRow && Number(lastRow) });
  // One row more than a page is fetched just to learn whether something follows: 51 rows give 50
  // cards and a cursor, while exactly 50 give no cursor.
  const page = rows.slice(0, PAGE_SIZE);
  const last = rows.length > PAGE_SIZE ? page.at(-1) : undefined;
  // Counts whatever matches the filter, not just this page. The number travels on each card, so an
  // empty page carries none.
  const { totalCards: totalCount } = readStatistics(db, userId, filter);

  return {
    flashcards: toCards(db, userId, page).map((card) => ({ ...card, totalCount })),
    nextCursor: last ? `${last.sortKey}|${last.pageRow}` : null,
  };
}

/** Those due today, the longest waiting first, and then those never seen. */
export function findDueCards(
  db: Database,
  userId: string,
  scope: Pick<CardFilter, 'setId' | 'includeDescendants'>,
) {
  // `dueAt is null` is 0 for cards with a date and 1 for the others, which puts those never seen
  // last; among them the oldest comes first. There is no limit, so the whole queue is read at
  // once.
  const rows = db
    .prepare<object, CardRow>(
      `${SELECT_CARDS} where ${MATCHES_FILTER} and (dueAt is null or dueAt <= @boundary)
       order by dueAt is null, dueAt, createdAt`,
    )
    .all({
      ...cardFilterValues(db, userId, { ...scope, deletionState: 'notDeleted' }),
      boundary: dueUntil(),
    });
  return toCards(db, userId, rows);
}

/**
 * Answers the cards in the order of `ids`, because the key of `json_each` is the position in the
 * list. Ids that are unknown or belong to somebody else are left out silently, so the result can
 * be shorter. Cards in the trash are included.
 */
export function findCards(db: Database, userId: string, ids: readonly string[]) {
  const rows = db
    .prepare<object, CardRow>(
      `${SELECT_CARDS} join json_each(@ids) as wanted on wanted.value = flashcard.id
       where flashcard.userId = @userId order by wanted.key`,
    )
    .all({ userId, ids: JSON.stringify(ids) });
  return toCards(db, userId, rows);
}

/**
 * False for an unknown id as well, so it does not prove that the card exists.
 */
export function isInTrash(db: Database, id: string) {
  return Boolean(db.prepare('select 1 from flashcard where id = ? and deletedAt is not null').get(id));
}

/**
 * An aggregate without groups always gives one row, even if no card matches; only the sum would
 * then be null, hence the `coalesce`. Cards never seen do not count as due: of ten cards with
 * three unseen and two due, `dueCards` is 2 and `unlearnedCards` is 3.
 */
export function readStatistics(db: Database, userId: string, filter: CardFilter) {
  return db
    .prepare<object, FlashcardStatistics>(
      `select count(*) filter (where dueAt <= @boundary) as dueCards,
         coalesce(sum(repetitions), 0) as repetitionsTotal,
         count(*) as totalCards,
         count(*) filter (where dueAt is null) as unlearnedCards
       from flashcard where ${MATCHES_FILTER}`,
    )
    .get({ ...cardFilterValues(db, userId, filter), boundary: dueUntil() })!;
}

/** Whatever is due until then is due today. */
export const dueUntil = () => getNextDayBoundary(new Date()).toISOString();

/**
 * The name is read once for all rows, as they belong to the same user. `review` is null until the
 * card has a memory.
 */
function toCards(db: Database, userId: string, rows: readonly CardRow[]): FlashcardOverviewItem[] {
  const user = { displayName: usernameOf(db, userId) };
  return rows.map((row) => ({
    id: row.id,
    content: JSON.parse(row.content) as FlashcardContent,
    clozeDeletionCardId: row.clozeTextId,
    clozeDeletionIndex: row.clozeIndex,
    clozeDeletionCard: row.clozeText === null ? null : { content: row.clozeText },
    contentPieceId: row.contentPieceId,
    contentPieceType: row.contentPieceType,
    sets: (JSON.parse(row.sets) as (Omit<FlashcardSetRef, 'deletedAt'> & { deletedAt: string | null })[]).map(
      (set) => ({ ...set, deletedAt: set.deletedAt === null ? null : new Date(set.deletedAt) }),
    ),
    tags: tagsFrom(row.tagIds),
    review: row.memory === null ? null : readMemory(row.memory),
    user,
    createdAt: new Date(row.createdAt),
    updatedAt: new Date(row.updatedAt),
    versionNumber: row.versionNumber,
  }));
}

/**
 * JSON has turned the dates into texts, and they become dates again here. `last_review` may be
 * absent and then stays so, instead of becoming an invalid date.
 */
function readMemory(json: string): FsrsCard {
  const memory = JSON.parse(json) as FsrsCard;
  return {
    ...memory,
    due: new Date(memory.due),
    ...(memory.last_review && { last_review: new Date(memory.last_review) }),
  };
}
