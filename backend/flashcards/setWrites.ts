import { randomUUID } from 'node:crypto';

import type {
  BulkSelectionPayload,
  FlashcardDeletionState,
  FlashcardsSetUpsertInput,
} from '@veltrana/shared/flashcards/inputs';
import { MAX_SET_DEPTH } from '@veltrana/shared/flashcards/records';

import { refusal, wordlessRefusal } from '../clientErrors';
import { type Database, insert, readValues, update } from '../database';
import { deleteCards } from './cardWrites';
import { ancestorsOf, type FlashcardsSet, matchesSetFilter, readLivingSets, readSets } from './sets';
import { findSetWithSubsets } from './setTree';
import { refuseUnknownTags } from './tags';

export function createSet(
  db: Database,
  userId: string,
  { description = null, name, parentSetId = null, tagIds = [] }: FlashcardsSetUpsertInput,
  { createdAt = new Date(), id = randomUUID() }: { createdAt?: Date; id?: string } = {},
) {
  refuseUnknownTags(tagIds);
  refusePlace(readLivingSets(db, userId), 'creating', { name, parentId: parentSetId });
  insert(db, 'into flashcardSet', {
    id,
    userId,
    name,
    description,
    parentId: parentSetId,
    tagIds: JSON.stringify(tagIds),
    createdAt: createdAt.toISOString(),
    updatedAt: createdAt.toISOString(),
  });
  return { id, name };
}

/** Description and tags stay as they are where the input leaves them out. */
export function updateSet(db: Database, userId: string, id: string, input: FlashcardsSetUpsertInput) {
  const sets = readLivingSets(db, userId);
  const set = found(sets, id);
  const { description = set.description, name, parentSetId = null } = input;
  const tagIds = input.tagIds ?? set.tags.map((tag) => tag.id);
  refuseUnknownTags(tagIds);
  refusePlace(sets, 'updating', { set, name, parentId: parentSetId });
  update(db, 'flashcardSet', id, {
    name,
    description,
    parentId: parentSetId,
    tagIds: JSON.stringify(tagIds),
    updatedAt: new Date().toISOString(),
  });
  return { id, name };
}

export function moveSet(db: Database, userId: string, id: string, newParentId: string | null) {
  const sets = readLivingSets(db, userId);
  const set = found(sets, id);
  refusePlace(sets, 'moving', { set, name: set.name, parentId: newParentId });
  update(db, 'flashcardSet', id, { parentId: newParentId, updatedAt: new Date().toISOString() });
}

function found(sets: readonly FlashcardsSet[], id: string) {
  const set = sets.find((candidate) => candidate.id === id);
  if (!set) throw wordlessRefusal('Set not found');
  return set;
}

type Place = { set?: FlashcardsSet; name: string; parentId: string | null };

/** The page knows these refusals by their words, and says them in its own. */
function refusePlace(
  sets: readonly FlashcardsSet[],
  action: 'creating' | 'updating' | 'moving',
  { name, parentId, set }: Place,
) {
  const isMove = action === 'moving';
  const parent = sets.find(({ id }) => id === parentId);
  if (parentId !== null && !parent) {
    throw wordlessRefusal(isMove ? 'New parent not found' : 'Parent set not found');
  }
  const path = parent ? [...ancestorsOf(sets, parent), parent] : [];
  if (set && parent === set) throw wordlessRefusal('A set cannot be its own parent');
  if (set && path.includes(set)) throw wordlessRefusal('A set cannot be moved under its own descendant');

  const levelsBelow = set ? countLevelsBelow(sets, set) : 0;
  const depth = path.length + 1;
  if (depth + levelsBelow > MAX_SET_DEPTH) {
    // Of a moved branch the page says where it was to go and how tall it is.
    const [level, childLevels] =
      isMove && levelsBelow > 0 ? [path.length, levelsBelow + 1] : [depth, levelsBelow];
    throw wordlessRefusal(
      `Max depth exceeded when ${action} a set: depth ${level} with ${childLevels} child levels would reach depth ` +
        `${depth + levelsBelow}, limit: ${MAX_SET_DEPTH}`,
    );
  }

  // Sets that came back from the trash may share a name. They can still be changed where they are.
  const isInPlace = set?.name === name && set.parentId === parentId;
  const isTaken = sets.some((other) => other !== set && other.parentId === parentId && other.name === name);
  if (isTaken && !isInPlace) {
    throw wordlessRefusal(`A set with this name already exists at ${isMove ? 'the target' : 'this'} level`);
  }
}

function countLevelsBelow(sets: readonly FlashcardsSet[], { id }: FlashcardsSet): number {
  const children = sets.filter(({ parentId }) => parentId === id);
  return Math.max(0, ...children.map((child) => 1 + countLevelsBelow(sets, child)));
}

/** Without a wish it becomes the opposite of what it is, which may not be what the page shows. */
export function toggleStar(db: Database, userId: string, id: string, isStarred?: boolean) {
  const { changes } = db
    .prepare('update flashcardSet set isStarred = coalesce(?, not isStarred) where id = ? and userId = ?')
    .run(isStarred === undefined ? null : Number(isStarred), id, userId);
  if (changes === 0) throw refusal('not-found');
}

// ————— Trash: subsets and cards go along, and come back —————

const SETS = 'select value from json_each(@setIds)';
const CARDS_OF_SETS = `select flashcardId from flashcardInSet where setId in (${SETS})`;

/** The sets that a write is about, without those inside them. */
export function selectSetIds(
  db: Database,
  userId: string,
  deletionState: FlashcardDeletionState,
  { allSelected, filter, ids }: BulkSelectionPayload,
) {
  if (allSelected && !filter) throw refusal('bad-request'); // it would mean every set
  const scope = allSelected && filter ? { search: filter.search, tagsIds: filter.tags } : {};
  return readSets(db, userId)
    .filter(matchesSetFilter({ ...scope, deletionState }))
    .flatMap(({ id }) => (ids.includes(id) !== allSelected ? id : []));
}

export function moveSetsToTrash(
  db: Database,
  userId: string,
  setIds: readonly string[],
  deletedAt = new Date(),
) {
  const values = { setIds: withSubsets(db, userId, setIds), now: deletedAt.toISOString() };
  db.prepare(
    `update flashcard set deletedAt = @now where deletedAt is null and id in (${CARDS_OF_SETS})`,
  ).run(values);
  db.prepare(`update flashcardSet set deletedAt = @now where id in (${SETS})`).run(values);
}

export function restoreSets(db: Database, userId: string, setIds: readonly string[]) {
  const values = { setIds: withSubsets(db, userId, setIds) };
  db.prepare(`update flashcard set deletedAt = null where id in (${CARDS_OF_SETS})`).run(values);
  db.prepare(`update flashcardSet set deletedAt = null where id in (${SETS})`).run(values);
  // A subset that comes back alone lies at the top: it would be gone with the set around it.
  db.prepare(
    `update flashcardSet set parentId = null where id in (${SETS})
       and parentId in (select id from flashcardSet where deletedAt is not null)`,
  ).run(values);
}

/** Cards that lie in other sets as well stay in the trash. */
export function deleteSets(db: Database, userId: string, setIds: readonly string[]) {
  const values = { setIds: withSubsets(db, userId, setIds) };
  const cardIds = readValues<string>(
    db,
    `select id from flashcard where deletedAt is not null
         and id in (${CARDS_OF_SETS})
         and id not in (select flashcardId from flashcardInSet where setId not in (${SETS}))`,
    values,
  );
  deleteCards(db, cardIds);
  db.prepare(`delete from flashcardSet where id in (${SETS})`).run(values);
}

function withSubsets(db: Database, userId: string, setIds: readonly string[]) {
  return JSON.stringify([...new Set(setIds.flatMap((setId) => findSetWithSubsets(db, userId, setId)))]);
}
