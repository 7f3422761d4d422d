import {
  createEmptyFsrsCard,
  type FsrsGrade,
  FsrsRating,
  type FsrsRecordLogItem,
  FsrsScheduler,
} from '@veltrana/fsrs';
import type { AnkiImportReport } from '@veltrana/shared/flashcards/ankiImport';
import { uuidFromKey } from '@veltrana/utils/uuid.utils';

import { daysAgo } from '../ago';
import type { Database } from '../database';
import { CARD_IMPORT, FLASHCARD_SETS, storyId } from '../story';
import { createCards, moveToTrash, type NewCard } from './cardWrites';
import { noteImport } from './imports';
import { saveReview } from './reviews';
import { IMPORTED_CARDS, OWN_CARDS, type SampleCard, SKIPPED_NOTES, TRASHED_CARDS } from './sampleCards';
import { createSet, moveSetsToTrash, toggleStar } from './setWrites';
import { TAGS } from './tags';

/** A good start, then two busy weeks: some cards wait, and some were never opened. */
export function fillFlashcards(db: Database, userId: string) {
  const setId = (key: string) => storyId(userId, key);
  for (const { key, name, ...set } of FLASHCARD_SETS) {
    const parentSetId = 'in' in set ? setId(set.in) : null;
    createSet(db, userId, { name, parentSetId }, { createdAt: daysAgo(120), id: setId(key) });
    if ('isStarred' in set) toggleStar(db, userId, setId(key));
  }

  const add = (card: SampleCard, createdAt: Date, createdBy: NewCard['createdBy'] = { type: 'user' }) =>
    createCards(db, userId, { ...toNewCard(card, setId), createdBy }, createdAt);
  const cards = [
    ...OWN_CARDS.flatMap((card, index) => add(card, daysAgo(75 - index))),
    ...IMPORTED_CARDS.flatMap((card) =>
      add(card, daysAgo(CARD_IMPORT.daysAgo), { type: 'import', source: 'anki' }),
    ),
  ];
  noteImport(db, userId, {
    createdAt: daysAgo(CARD_IMPORT.daysAgo),
    fileName: CARD_IMPORT.fileName,
    report: reportImport(setId(CARD_IMPORT.set)),
  });
  cards.forEach((id, index) => learn(db, userId, id, index));

  const trashed = TRASHED_CARDS.flatMap((card) => add(card, daysAgo(300)));
  for (const { key, ...set } of FLASHCARD_SETS) {
    if ('trashedDaysAgo' in set) moveSetsToTrash(db, userId, [setId(key)], daysAgo(set.trashedDaysAgo));
  }
  moveToTrash(db, trashed, daysAgo(12));
  return cards.length;
}

function reportImport(setId: string): AnkiImportReport {
  const standard = IMPORTED_CARDS.filter(({ content }) => content.type === 'standard').length;
  const { name } = FLASHCARD_SETS.find(({ key }) => key === CARD_IMPORT.set)!;
  return {
    createdSetsCount: 1,
    importedStandardCount: standard,
    importedClozeCount: CARD_IMPORT.cards - standard,
    removedContent: { audio: true, latex: false },
    sets: [{ id: setId, name, parentId: null, cardCount: CARD_IMPORT.cards }],
    skipped: [
      { reason: 'nestedCloze', count: 2 },
      { reason: 'unsupportedNotetype', notetypeName: 'Image Occlusion', count: 1 },
    ],
    skippedNotes: SKIPPED_NOTES.map((note) => ({ deckName: name, ...note })),
    skippedImages: [],
  };
}

function toNewCard({ content, from, set, tags = [] }: SampleCard, setId: (key: string) => string) {
  const [contentPieceType, key] = from ?? [];
  const place =
    contentPieceType && key
      ? { contentPieceId: uuidFromKey(`${contentPieceType}:${key}`), contentPieceType }
      : { contentPieceId: null, contentPieceType: null };
  return {
    ...place,
    content,
    creationLocation: place.contentPieceType
      ? { type: place.contentPieceType, contentPieceId: place.contentPieceId }
      : { type: 'flashcards' as const },
    setIds: set ? [setId(set)] : [],
    tagIds: TAGS.filter(({ name }) => (tags as readonly string[]).includes(name)).map(({ id }) => id),
  };
}

/** How far she is with one card after the other: "d" is due, "l" comes later, and "n" is new to her. */
const PROGRESS = 'ldlnlldlnlldlnldllnd';

const { Again, Hard, Good, Easy } = FsrsRating;
const GRADES: readonly FsrsGrade[][] = [
  [Good, Good, Good],
  [Again, Good, Good, Good],
  [Good, Good, Hard],
  [Hard, Good, Good, Good],
  [Easy],
];

const scheduler = new FsrsScheduler();

/** Reviews a card whenever it was due, so that its next time comes when the story wants it. */
function learn(db: Database, userId: string, flashcardId: string, index: number) {
  const progress = PROGRESS[index % PROGRESS.length];
  if (progress === 'n') return;
  const grades = GRADES[index % GRADES.length]!;
  const dueAt = progress === 'd' ? daysAgo(index % 8) : daysAgo(-1 - (index % 5));

  const duration = +review(dueAt, grades).at(-1)!.card.due - +dueAt;
  for (const recordLogItem of review(new Date(+dueAt - duration), grades)) {
    saveReview(db, userId, { flashcardId, recordLogItem, sessionId: null });
  }
}

function review(startedAt: Date, grades: readonly FsrsGrade[]) {
  const items: FsrsRecordLogItem[] = [];
  for (const grade of grades) {
    const card = items.at(-1)?.card ?? createEmptyFsrsCard(startedAt);
    items.push(scheduler.next(card, card.due, grade));
  }
  return items;
}
