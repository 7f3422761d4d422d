/*
 * Defines the table of flashcard sets and reads them for lists, lookups and writes. readSets loads
 * all sets of a user and turns the rows into objects; filters, ancestors and pages are then worked
 * out in memory on that list. Only the card counts come from a separate recursive query, and
 * toOverviewItems joins them to the sets by id. The functions that take a list of sets see nothing
 * beyond it, so the caller decides whether the trash is included.
 */
import type { FlashcardDeletionState, FlashcardsSetSortKey } from '@veltrana/shared/flashcards/inputs';
import type {
  FlashcardsSetCounts,
  FlashcardsSetOverviewItem,
  FlashcardTagRef,
} from '@veltrana/shared/flashcards/records';
import { compareNumbered } from '@veltrana/utils/germanOrder';

import type { Database } from '../database';
import { wordsOf } from './cardFilter';
import { dueUntil } from './cards';
import { SET_TREE } from './setTree';
import { tagsFrom } from './tags';

/**
 * Subsets hang on their parent by parentId, and the cascade deletes them along with it. The index
 * on parentId serves the step from a set to its children.
 */
export const setTables = [
  `create table flashcardSet (
    id text primary key,
    userId text not null references user (id) on delete cascade,
    name text not null,
    description text,
    parentId text references flashcardSet (id) on delete cascade,
    tagIds text not null, -- JSON
    isStarred integer not null default 0,
    createdAt text not null,
    updatedAt text not null,
    deletedAt text -- in the trash since then, with all that lies inside
  )`,
  'create index flashcardSetOfUser on flashcardSet (userId)',
  'create index flashcardSetInSet on flashcardSet (parentId)',
];

export type FlashcardsSet = {
  id: string;
  name: string;
  description: string | null;
  /**
   * Null for a set at the top level.
   */
  parentId: string | null;
  tags: FlashcardTagRef[];
  isStarred: boolean;
  createdAt: Date;
  updatedAt: Date;
  /**
   * Null while the set is living.
   */
  deletedAt: Date | null;
};

/**
 * The row as SQLite stores it: flags as 0 or 1, dates as text, tags as a JSON list of ids.
 * readSets converts each of these.
 */
type SetRow = Omit<FlashcardsSet, 'tags' | 'isStarred' | 'createdAt' | 'updatedAt' | 'deletedAt'> & {
  tagIds: string;
  isStarred: 0 | 1;
  createdAt: string;
  updatedAt: string;
  deletedAt: string | null;
};

/** All sets of a student by their names, those in the trash too. There are some hundred at most. */
export function readSets(db: Database, userId: string): FlashcardsSet[] {
  return db
    .prepare<[string], SetRow>(
      `select id, name, description, parentId, tagIds, isStarred, createdAt, updatedAt, deletedAt
       from flashcardSet where userId = ?`,
    )
    .all(userId)
    .map(({ tagIds, ...set }) => ({
      ...set,
      tags: tagsFrom(tagIds),
      isStarred: set.isStarred === 1,
      createdAt: new Date(set.createdAt),
      updatedAt: new Date(set.updatedAt),
      deletedAt: set.deletedAt === null ? null : new Date(set.deletedAt),
    }))
    .toSorted((a, b) => compareNumbered(a.name, b.name));
}

export function readLivingSets(db: Database, userId: string) {
  return readSets(db, userId).filter(({ deletedAt }) => deletedAt === null);
}

/** From the top down. */
export function ancestorsOf(sets: readonly FlashcardsSet[], { parentId }: FlashcardsSet): FlashcardsSet[] {
  // The climb ends where no parent is found in the given list, be it at the top or because the
  // parent was filtered out. For C inside B inside A the result is A, B. A loop of parents would
  // never end; refusePlace in setWrites refuses moves that would close one.
  const parent = sets.find(({ id }) => id === parentId);
  return parent ? [...ancestorsOf(sets, parent), parent] : [];
}

export type SetFilter = {
  deletionState: FlashcardDeletionState;
  /** Every word of it stands in name or description. */
  search?: string;
  /** The set has one of them. */
  tagsIds?: readonly string[];
};

/** The one meaning of a filter on sets, for lists, counts and writes on all that match. */
export function matchesSetFilter({ deletionState, search = '', tagsIds = [] }: SetFilter) {
  // The words are split once for each filter, not once for each set. Without words, every set
  // passes this part.
  const words = wordsOf(search);
  return ({ deletedAt, description, name, tags }: FlashcardsSet) => {
    // One word may match the name and another the description. A missing description becomes empty
    // text, so that a search for "null" does not find it.
    const text = `${name} ${description ?? ''}`.toLowerCase();
    return (
      (deletedAt !== null) === (deletionState === 'deleted') &&
      words.every((word) => text.includes(word)) &&
      (tagsIds.length === 0 || tags.some(({ id }) => tagsIds.includes(id)))
    );
  };
}

type ListRequest = {
  filter: SetFilter & { shouldOnlyGetSetsWithDueCards: boolean };
  sortBy: FlashcardsSetSortKey;
  cursor?: number | null;
};

const PAGE_SIZE = 50;

/** The last changed or the newest first. */
export function listSets(db: Database, userId: string, { cursor, filter, sortBy }: ListRequest) {
  const start = cursor ?? 0;
  // The counts have to be there before the filter on due cards can run, so they are added before
  // paging. Dates are compared as milliseconds, and sets with equal values keep their order by
  // name because the sort is stable.
  const matches = toOverviewItems(db, userId, readSets(db, userId).filter(matchesSetFilter(filter)))
    .filter((set) => !filter.shouldOnlyGetSetsWithDueCards || set.dueCardsCount + set.unlearnedCardsCount > 0)
    .toSorted((a, b) => Number(b[sortBy]) - Number(a[sortBy]));
  // With 120 matches the cursors run 50, 100 and then null. Each set carries the count of all
  // matches, not that of its page.
  return {
    sets: matches.slice(start, start + PAGE_SIZE).map((set) => ({ ...set, totalCount: matches.length })),
    nextCursor: start + PAGE_SIZE < matches.length ? start + PAGE_SIZE : null,
  };
}

/**
 * The counting query returns no row for a set without cards, so these zeros stand in.
 */
const NO_CARDS: FlashcardsSetCounts = {
  totalCardsCount: 0,
  dueCardsCount: 0,
  unlearnedCardsCount: 0,
  directCardsCount: 0,
  directDueCardsCount: 0,
  directUnlearnedCardsCount: 0,
};

export function toOverviewItems(db: Database, userId: string, sets: readonly FlashcardsSet[]) {
  // One query counts for all sets of the user, however few were passed in.
  const counts = countCards(db, userId);
  return sets.map(
    (set) => ({ ...set, ...(counts.get(set.id) ?? NO_CARDS) }) satisfies FlashcardsSetOverviewItem,
  );
}

/** A card that lies in several sets of one branch counts once. Sets in the trash count what lies there with them. */
function countCards(db: Database, userId: string) {
  // Each card is paired with the sets that hold it, then with every set around those. Grouping by
  // root and card merges repeats, and max keeps the card direct if any of its places is the root
  // itself. If A holds x, and its subset B holds x and y, A gets 2 cards in total and 1 direct. A
  // card without dueAt is new and never due, so the two counts do not overlap.
  const rows = db
    .prepare<object, FlashcardsSetCounts & { id: string }>(
      `with recursive ${SET_TREE},
       held (holder, card, isDue, isNew) as materialized (
         select holder.rowid, flashcard.rowid, dueAt <= @boundary, dueAt is null
         from flashcardInSet
           join flashcardSet as holder on holder.id = setId
           join flashcard on flashcard.id = flashcardId
             and (flashcard.deletedAt is null) = (holder.deletedAt is null)
         where holder.userId = @userId
       ),
       counted (root, isDirect, isDue, isNew) as (
         select root, max(root = holder), isDue, isNew
         from setTree join held on holder = member group by root, card
       )
       select id,
         count(*) as totalCardsCount,
         count(*) filter (where isDue) as dueCardsCount,
         count(*) filter (where isNew) as unlearnedCardsCount,
         count(*) filter (where isDirect) as directCardsCount,
         count(*) filter (where isDirect and isDue) as directDueCardsCount,
         count(*) filter (where isDirect and isNew) as directUnlearnedCardsCount
       from counted join flashcardSet on flashcardSet.rowid = root group by root`,
    )
    .all({ userId, boundary: dueUntil() });
  return new Map(rows.map(({ id, ...counts }) => [id, counts]));
}
