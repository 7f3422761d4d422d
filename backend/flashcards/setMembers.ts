/*
 * Keeps the many-to-many link between flashcards and sets: its table, the writes that add or
 * remove pairs, and the lookup of a card's sets. The writes pass both id lists as JSON, so one
 * fixed statement serves lists of different lengths. They do not look at owners, so set ids from a
 * request have to pass refuseForeignSets first.
 */
import { refusal } from '../clientErrors';
import { type Database, readValues } from '../database';

/** Which card lies in which sets. */
export const setMemberTables = [
  `create table flashcardInSet (
    flashcardId text not null references flashcard (id) on delete cascade,
    setId text not null references flashcardSet (id) on delete cascade,
    primary key (setId, flashcardId)
  ) without rowid`,
  'create index setOfFlashcard on flashcardInSet (flashcardId)',
];

/** Where a card lies already, it stays. */
export function addToSets(db: Database, cardIds: readonly string[], setIds: readonly string[]) {
  // The two lists are crossed: 2 cards and 3 sets give 6 pairs, and an empty list on either side
  // writes nothing.
  db.prepare(
    `insert or ignore into flashcardInSet (flashcardId, setId)
     select card.value, flashcardSet.value from json_each(?) as card, json_each(?) as flashcardSet`,
  ).run(JSON.stringify(cardIds), JSON.stringify(setIds));
}

export function removeFromSets(db: Database, cardIds: readonly string[], setIds: readonly string[]) {
  db.prepare(
    `delete from flashcardInSet where flashcardId in (select value from json_each(?))
       and setId in (select value from json_each(?))`,
  ).run(JSON.stringify(cardIds), JSON.stringify(setIds));
}

export function findSetIdsOf(db: Database, cardId: string) {
  return readValues<string>(db, 'select setId from flashcardInSet where flashcardId = ?', cardId);
}

/** Sets of other people count as missing. */
export function refuseForeignSets(db: Database, userId: string, setIds: readonly string[]) {
  // One unknown or foreign id is enough to refuse the whole list, while an empty list passes. A
  // set in the trash still counts as the user's own.
  const foreign = db
    .prepare(
      `select 1 from json_each(@setIds) where value not in (select id from flashcardSet where userId = @userId)`,
    )
    .get({ userId, setIds: JSON.stringify(setIds) });
  if (foreign) {
    throw refusal('not-found', {
      title: 'Set nicht gefunden',
      text: 'Eines der gewählten Sets gibt es nicht mehr. Wähle deine Sets neu aus und versuche es erneut.',
    });
  }
}
