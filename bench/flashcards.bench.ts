import { findDueCards, listCards } from '../backend/flashcards/cards';
import { createCards, type NewCard } from '../backend/flashcards/cardWrites';
import { listSets } from '../backend/flashcards/sets';
import { createSet } from '../backend/flashcards/setWrites';
import { startTestBackend } from '../backend/testing';

const CARDS = 5000;
const SETS = 300;
const ROUNDS = 25;

/** The cards of somebody who has used the program for years. */
export default async function measureFlashcards() {
  const backend = await startTestBackend({ withSamples: true });
  const { db } = backend;
  const userId = db
    .prepare<[], string>(`select userId from profile where handle = 'neu-hier'`)
    .pluck()
    .get()!;
  db.transaction(() => fill(userId))();

  const filter = { deletionState: 'notDeleted' as const, search: '', tagsIds: [] };
  const found = { ...filter, search: 'frage rücktritt 49' };
  const withoutDue = { ...filter, shouldOnlyGetSetsWithDueCards: false };
  const figures = [
    figure('A page of cards', 50, () => listCards(db, userId, { filter, sortBy: 'updatedAt' })),
    figure('A page of cards found', 50, () => listCards(db, userId, { filter: found, sortBy: 'dueDate' })),
    figure('A page of sets with their counts', 20, () =>
      listSets(db, userId, { filter: withoutDue, sortBy: 'updatedAt' }),
    ),
    figure(`${CARDS} cards for a review`, 200, () => findDueCards(db, userId, {})),
  ];
  await backend.stop();
  return figures;

  /** The sets lie four deep, and every tenth card lies in two sets. */
  function fill(owner: string) {
    const sets: string[] = [];
    for (let set = 0; set < SETS; set++) {
      const parentSetId = set % 4 === 0 ? null : sets.at(-1);
      sets.push(createSet(db, owner, { name: `Set ${set}`, parentSetId }).id);
    }
    for (let card = 0; card < CARDS; card++) {
      const setIds = [sets[card % SETS]!, ...(card % 10 === 0 ? [sets[(card + 1) % SETS]!] : [])];
      createCards(db, owner, { ...cardOf(card), setIds });
    }
  }
}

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

function figure(name: string, goal: number, run: () => unknown) {
  const times = Array.from({ length: ROUNDS }, () => {
    const start = performance.now();
    run();
    return performance.now() - start;
  });
  const median = times.toSorted((a, b) => a - b)[Math.floor(ROUNDS / 2)]!;
  return { name, value: `${median.toFixed(1)} ms`, goal: `${goal} ms` };
}
