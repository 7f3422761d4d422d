/*
 * Creates, changes, trashes and deletes cards. Most kinds of content make one card, but a cloze
 * text is stored once in `clozeText` and has a card for each gap, so changing one of those cards
 * rewrites the text and brings its siblings along. Both creating and updating check sets and tags
 * first and write afterwards, in several statements, so callers wrap them in a transaction. The
 * functions for the trash and for deletion take ids as they are and do not ask whose cards they
 * are; `selectCardIds` has settled that before.
 */
import { randomUUID } from 'node:crypto';

import type { FlashcardContent, FlashcardContentOf } from '@veltrana/shared/flashcards/content';
import type {
  FlashcardCreatedBy,
  FlashcardsCreateManyInput,
  FlashcardUpsertInput,
} from '@veltrana/shared/flashcards/inputs';

import { refusal } from '../clientErrors';
import { type Database, insert, readValue, update } from '../database';
import { readableText } from '../readableText';
import { clozeTextOfCard, followGaps, gapsOf } from './clozeTexts';
import { addToSets, findSetIdsOf, refuseForeignSets, removeFromSets } from './setMembers';
import { refuseUnknownTags } from './tags';

/**
 * What a whole batch shares, joined with what each card has for itself.
 */
export type NewCard = Omit<FlashcardsCreateManyInput, 'cards'> & {
  content: FlashcardContent;
  createdBy: FlashcardCreatedBy | { type: 'platform' };
};

/** Answers the ids of its cards: a cloze text has one for each of its gaps. */
export function createCards(db: Database, userId: string, card: NewCard, createdAt = new Date()): string[] {
  // Both checks come before the first insert, so a refusal leaves nothing half written.
  refuseForeignSets(db, userId, card.setIds);
  refuseUnknownTags(card.tagIds ?? []);
  const { content } = card;
  if (content.type !== 'clozeDeletion') return [addCard(db, userId, card, createdAt)];

  const gaps = gapsOf(content.clozeDeletion);
  if (gaps.length === 0) throw refusal('bad-request'); // there are some, but none has a number
  const textId = randomUUID();
  // The text goes in before its cards, because their `clozeTextId` references it. If the gaps are
  // 1 and 2, two cards follow with the same `textId` and the indexes 1 and 2.
  insert(db, 'into clozeText', { id: textId, userId, content: content.clozeDeletion });
  return gaps.map((index) => addCard(db, userId, card, createdAt, { textId, index }));
}

type Gap = { textId: string; index: number };

/**
 * Without a gap both cloze columns stay null. The card's row has to exist before `addToSets` can
 * link it.
 */
function addCard(db: Database, userId: string, card: NewCard, createdAt: Date, gap?: Gap) {
  const id = randomUUID();
  insert(db, 'into flashcard', {
    id,
    userId,
    ...contentColumns(card.content, gap?.index),
    clozeTextId: gap?.textId ?? null,
    contentPieceId: card.contentPieceId,
    contentPieceType: card.contentPieceType,
    createdBy: JSON.stringify(card.createdBy),
    creationLocation: JSON.stringify(card.creationLocation),
    tagIds: JSON.stringify(card.tagIds ?? []),
    createdAt: createdAt.toISOString(),
    updatedAt: createdAt.toISOString(),
  });
  addToSets(db, [id], card.setIds);
  return id;
}

type CardChange = Pick<FlashcardUpsertInput, 'content' | 'setIds' | 'tagIds'>;

/**
 * Changes what stands on a card, its sets and its tags; where it came from stays as it is. The cards of one cloze text
 * change together. Answers the card's id, or that of a sibling when its gap is gone.
 */
export function updateCard(db: Database, userId: string, id: string, change: CardChange) {
  const card = db
    .prepare<[string, string], OldCard>(
      'select * from flashcard where id = ? and userId = ? and deletedAt is null', // nobody sees a change in the trash
    )
    .get(id, userId);
  // Unknown cards, those of other users and those in the trash get the same answer.
  if (!card) throw refusal('not-found');
  // Absent tags mean that the card keeps its own; an empty list removes them.
  const { content, setIds, tagIds = JSON.parse(card.tagIds) as string[] } = change;
  // A card cannot change its kind: a cloze card hangs on a shared text and has siblings, which
  // other kinds lack.
  if ((JSON.parse(card.content) as FlashcardContent).type !== content.type) throw refusal('bad-request');
  refuseForeignSets(db, userId, setIds);
  refuseUnknownTags(tagIds);

  // Has to be read now, as `updateClozeText` may delete this very card.
  const oldSetIds = findSetIdsOf(db, id);
  const changed =
    content.type === 'clozeDeletion'
      ? updateClozeText(db, card, content, { setIds, tagIds })
      : [updateContent(db, id, content)];

  // Siblings may lie in sets of their own: only what changed for this card changes for them.
  addToSets(db, changed, without(setIds, oldSetIds));
  // If this card goes from the sets A and B to B and C, then C is added and A removed for each
  // changed card. A sibling in B and D thus ends in B, C and D.
  removeFromSets(db, changed, without(oldSetIds, setIds));
  // Tags, unlike sets, are overwritten as a whole on the siblings, too. `updatedAt` moves even if
  // the text is the same, which the version number does not.
  db.prepare(
    'update flashcard set tagIds = ?, updatedAt = ? where id in (select value from json_each(?))',
  ).run(JSON.stringify(tagIds), new Date().toISOString(), JSON.stringify(changed));
  // `changed` is never empty here, since `updateClozeText` throws rather than answer no card.
  return changed.includes(id) ? id : changed[0]!;
}

type OldCard = {
  id: string;
  userId: string;
  content: string;
  clozeTextId: string;
  contentPieceId: string | null;
  contentPieceType: NewCard['contentPieceType'];
  createdBy: string;
  creationLocation: string;
  tagIds: string;
};

const without = (ids: readonly string[], others: readonly string[]) =>
  ids.filter((id) => !others.includes(id));

/**
 * Matches the gaps of the new text with those of the old one, so that a card keeps its row, and
 * with it what the student remembers, when its gap merely gets another number. New gaps get new
 * cards, and cards whose gap is gone are deleted.
 */
function updateClozeText(
  db: Database,
  card: OldCard,
  content: FlashcardContentOf<'clozeDeletion'>,
  places: Pick<NewCard, 'setIds' | 'tagIds'>,
) {
  const { clozeTextId: textId, userId } = card;
  const before = readValue<string>(db, 'select content from clozeText where id = ?', textId)!;
  // Takes in siblings in the trash, which follow the text and stay there. The list keeps the old
  // indexes while rows are rewritten below: if gaps 1 and 2 become 2 and 3, looking for the old 2
  // still finds the second card and not the first, which has just become 2.
  const cards = db
    .prepare<[string], { id: string; clozeIndex: number }>(
      'select id, clozeIndex from flashcard where clozeTextId = ?',
    )
    .all(textId);

  const gaps = gapsOf(content.clozeDeletion);
  const oldGaps = followGaps(before, content.clozeDeletion);
  // A new gap's card takes its origin from the edited card, but its sets and tags from the change.
  const addGap = (index: number) =>
    addCard(
      db,
      userId,
      {
        ...places,
        content,
        contentPieceId: card.contentPieceId,
        contentPieceType: card.contentPieceType,
        createdBy: JSON.parse(card.createdBy) as NewCard['createdBy'],
        creationLocation: JSON.parse(card.creationLocation) as NewCard['creationLocation'],
      },
      new Date(),
      { textId, index },
    );

  const followed = gaps.flatMap((index) => {
    if (!oldGaps.has(index)) return addGap(index);
    // None when somebody has deleted the gap's card for good: it must not come back with every typo.
    const known = cards.find(({ clozeIndex }) => clozeIndex === oldGaps.get(index));
    return known ? updateContent(db, known.id, content, index) : [];
  });
  // If the one remaining gap had its card deleted for good, nothing has followed. Cards are then
  // made for all gaps, as the text would otherwise end up with none.
  const changed = followed.length > 0 ? followed : gaps.map(addGap);
  if (changed.length === 0) throw refusal('bad-request');

  // These are deleted at once and do not pass through the trash.
  const lost = without(
    cards.map(({ id }) => id),
    changed,
  );
  db.prepare('delete from flashcard where id in (select value from json_each(?))').run(JSON.stringify(lost));
  update(db, 'clozeText', textId, { content: content.clozeDeletion });
  return changed;
}

/** The version counts changes of the text alone. */
function updateContent(db: Database, id: string, content: FlashcardContent, clozeIndex?: number) {
  // The comparison gives 0 or 1 and sees the old content, because SQLite evaluates the right sides
  // before it assigns. For a cloze card it compares the card's own version of the text.
  db.prepare(
    `update flashcard set versionNumber = versionNumber + (content <> @content), content = @content,
       searchText = @searchText, clozeIndex = @clozeIndex
     where id = @id`,
  ).run({ id, ...contentColumns(content, clozeIndex) });
  return id;
}

function contentColumns(content: FlashcardContent, clozeIndex: number | null = null) {
  const ownContent =
    content.type === 'clozeDeletion' && clozeIndex !== null
      ? { ...content, clozeDeletion: clozeTextOfCard(content.clozeDeletion, clozeIndex) }
      : content;
  // The type is left out, or a search for its name would find each card of that kind.
  const { type: _type, ...texts } = ownContent;
  // Lower case is needed because `wordsOf` lowers the search words and `instr` heeds case.
  return { content: JSON.stringify(ownContent), searchText: readableText(texts).toLowerCase(), clozeIndex };
}

// ————— Trash —————

export function moveToTrash(db: Database, ids: readonly string[], deletedAt = new Date()) {
  setDeletedAt(db, ids, deletedAt.toISOString());
}

export function restoreCards(db: Database, ids: readonly string[]) {
  setDeletedAt(db, ids, null);
}

/**
 * The ids travel as one JSON value, so their number meets no limit on parameters, and an empty
 * list changes nothing. `updatedAt` stays as it is.
 */
function setDeletedAt(db: Database, ids: readonly string[], deletedAt: string | null) {
  db.prepare('update flashcard set deletedAt = ? where id in (select value from json_each(?))').run(
    deletedAt,
    JSON.stringify(ids),
  );
}

export function deleteCards(db: Database, ids: readonly string[]) {
  db.prepare('delete from flashcard where id in (select value from json_each(?))').run(JSON.stringify(ids));
  // Runs after the cards are gone and clears each text that no card uses, whoever owns it. The
  // inner condition matters: with a single null in the list, `not in` would never be true and
  // nothing would be deleted.
  db.prepare(
    'delete from clozeText where id not in (select clozeTextId from flashcard where clozeTextId is not null)',
  ).run();
}
