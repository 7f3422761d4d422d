/*
 * Fills a test database for one user and times the queries behind the card list, the search, the
 * set list and a review. The cards and sets are written first, directly through the backend's own
 * write functions. The queries then run against the database without any network, and the backend
 * stops once all figures are there.
 */
import { sampleUserId } from '../backend/authentication/sample';
import { findDueCards, listCards } from '../backend/flashcards/cards';
import { createCards, type NewCard } from '../backend/flashcards/cardWrites';
import { listSets } from '../backend/flashcards/sets';
import { createSet } from '../backend/flashcards/setWrites';
import { NEWCOMER } from '../backend/story';
import { startTestBackend } from '../backend/testing';
import { medianMs } from './times';

const CARDS = 5000;
const SETS = 300;

/** The cards of somebody who has used the program for years. */
export default async function measureFlashcards() {
  const backend = await startTestBackend({ withSamples: true });
  const { db } = backend;
  const userId = sampleUserId(backend, NEWCOMER);
  // transaction returns a function, hence the second pair of parentheses. One transaction around
  // thousands of writes spares a commit for each of them.
  db.transaction(() => fill(userId))();

  const filter = { deletionState: 'notDeleted' as const, search: '', tagsIds: [] };
  // Every question contains "Frage" and "Rücktritt", so those words match all the cards and only
  // the number can narrow the search.
  const found = { ...filter, search: 'frage rücktritt 49' };
  const withoutDue = { ...filter, shouldOnlyGetSetsWithDueCards: false };
  const figures = [
    {
      name: 'A page of cards',
      value: medianMs(() => listCards(db, userId, { filter, sortBy: 'updatedAt' })),
      goal: '50 ms',
    },
    {
      name: 'A page of cards found',
      value: medianMs(() => listCards(db, userId, { filter: found, sortBy: 'dueDate' })),
      goal: '50 ms',
    },
    {
      name: 'A page of sets with their counts',
      value: medianMs(() => listSets(db, userId, { filter: withoutDue, sortBy: 'updatedAt' })),
      goal: '20 ms',
    },
    {
      name: `${CARDS} cards for a review`,
      value: medianMs(() => findDueCards(db, userId, {})),
      goal: '200 ms',
    },
  ];
  await backend.stop();
  return figures;

  /** The sets lie four deep, and every tenth card lies in two sets. */
  function fill(owner: string) {
    const sets: string[] = [];
    for (let set = 0; set < SETS; set++) {
      // Every fourth set starts a new chain and the others go into the set before them: 0 is at
      // the top, 1 lies in 0, 2 in 1, 3 in 2, and 4 is at the top again. The 300 sets thus form 75
      // chains.
      const parentSetId = set % 4 === 0 ? null : sets.at(-1);
      sets.push(createSet(db, owner, { name: `Set ${set}`, parentSetId }).id);
    }
    for (let card = 0; card < CARDS; card++) {
      // Card 10 goes into sets 10 and 11, card 11 only into set 11, and card 300 starts over with
      // sets 0 and 1. That makes 5,500 places in sets for 5,000 cards.
      const setIds = [sets[card % SETS]!, ...(card % 10 === 0 ? [sets[(card + 1) % SETS]!] : [])];
      createCards(db, owner, { ...cardOf(card), setIds });
    }
  }
}

/**
 * The number makes each question different, while the repeated sentences give the cards a
 * realistic length for reading and searching.
 */
const cardOf = (number: number): Omit<NewCard, 'setIds'> => ({
  content: {
    type: 'standard',
    question: `<p>Frage ${number}: ${'Der Rücktritt vom Kaufvertrag. '.repeat(4)}</p>`,
    answer: `<p>${'Nach § 323 Abs. 1 BGB. '.repeat(20)}</p>`,
  },
  contentPieceId: null,
  contentPieceType: null,
  createdBy: { type: 'user' },
  creationLocation: { type: 'flashcards' },
});
