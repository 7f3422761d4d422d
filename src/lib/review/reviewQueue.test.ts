import { FsrsRating, FsrsScheduler, FsrsState, type FsrsGrade } from '@veltrana/fsrs';
import { describe, expect, test } from 'vitest';

import {
  addCardToReview,
  getCurrentFlashcard,
  getIsLastCardInQueue,
  getProgress,
  orderFlashcards,
  requeueCurrentCard,
  toFsrsCard,
  updateCardContent,
  type ReviewQueueState,
} from './reviewQueue';

const { Again, Hard, Good, Easy } = FsrsRating;

const scheduler = new FsrsScheduler({ enable_fuzz: true });
const now = new Date('2025-01-01T00:00:00.000Z');

type TestCard = ReturnType<typeof card>;

function card(id: string, fields: { review?: Parameters<typeof toFsrsCard>[0] } = {}) {
  return { id, content: `Text ${id}`, updatedAt: now, versionNumber: 1, ...fields };
}

function queueOf(...cards: TestCard[]) {
  return cards.reduce<ReviewQueueState<TestCard>>(
    (queue, fullCard) => addCardToReview(queue, { fullCard, reviews: null }),
    { flashcards: [], flashcardsIndexesQueueForReview: [], currentQueueIndex: 0 },
  );
}

const manyCards = (count: number) =>
  queueOf(...Array.from({ length: count }, (_, index) => card(`${index}`)));

test('cards come by the time they were due, new ones last', () => {
  const due = (time: string) => ({ review: { due: new Date(`2025-01-01T${time}:00Z`) } });
  const queue = orderFlashcards(
    queueOf(
      card('a', due('10:00')),
      card('new'),
      card('b', due('09:00')),
      card('c', due('09:00')),
      card('empty', { review: { due: null } }),
    ),
  );
  expect(queue.flashcards.map(({ fullCard }) => fullCard.id)).toEqual(['b', 'c', 'a', 'new', 'empty']);
  expect(queue.flashcardsIndexesQueueForReview).toEqual([0, 1, 2, 3, 4]);
});

describe('the card on show', () => {
  test('says for each grade when it comes back, and keeps to it', () => {
    const queue = queueOf(card('a'));
    const shown = getCurrentFlashcard(queue, scheduler, now);
    expect(Object.values(shown!.reviews!).map(({ calculatedTime }) => calculatedTime)).toEqual([
      '1m',
      '5m',
      '10m',
      '13d',
    ]);

    const reviews = shown!.reviews;
    expect(getCurrentFlashcard(queue, scheduler, new Date('2025-01-01T00:05:00.000Z'))!.reviews).toBe(
      reviews,
    );
  });

  test('is none once all were shown', () => {
    const queue = { ...manyCards(2), currentQueueIndex: 2 };
    expect(getCurrentFlashcard(queue, scheduler, now)).toBeUndefined();
    expect(getIsLastCardInQueue(queue)).toBe(false);
    expect(requeueCurrentCard(queue, Again)).toBe(queue);
  });

  test('counts into the progress', () => {
    const queue = { ...manyCards(4), currentQueueIndex: 3 };
    expect(getIsLastCardInQueue(queue)).toBe(true);
    expect([getProgress(queue), getProgress(manyCards(4))]).toEqual([100, 25]);
  });
});

test('a record may bring decimals as text, and leave out what it does not know', () => {
  expect(toFsrsCard({ stability: '4.5', difficulty: null, state: FsrsState.Review, reps: 2 }, now)).toEqual({
    difficulty: 0,
    due: now,
    elapsed_days: 0,
    lapses: 0,
    reps: 2,
    scheduled_days: 0,
    stability: 4.5,
    state: FsrsState.Review,
  });
});

describe('a card that comes back', () => {
  test.each<[string, FsrsGrade, number, number]>([
    ['after four others when forgotten', Again, 10, 5],
    ['at the end when only four follow', Again, 5, 5],
    ['at the end when fewer follow', Again, 2, 2],
    ['after sixteen when it was hard', Hard, 30, 17],
    ['after twelve when it went well', Good, 30, 13],
    ['after eight when it was easy', Easy, 30, 9],
  ])('is shown %s', (_place, grade, count, index) => {
    const { flashcardsIndexesQueueForReview: order } = requeueCurrentCard(manyCards(count), grade);
    expect(order).toHaveLength(count + 1);
    expect(order.lastIndexOf(0)).toBe(index);
  });

  test('goes on from its grade, and leaves the card that was handed in as it was', () => {
    const fresh = card('a');
    const queue = queueOf(fresh);
    getCurrentFlashcard(queue, scheduler, now);
    const later = new Date('2025-01-01T00:02:00.000Z');
    const next = { ...requeueCurrentCard(queue, Again), currentQueueIndex: 1 };
    const shown = getCurrentFlashcard(next, scheduler, later)!;

    expect(shown.fullCard.review).toMatchObject({
      due: new Date('2025-01-01T00:01:00.000Z'),
      last_review: now,
      reps: 1,
      state: FsrsState.Learning,
    });
    expect(shown.reviews![Good].recordLogItem.card).toMatchObject({ last_review: later, reps: 2 });
    expect(fresh).toEqual(card('a'));
  });
});

test('an edited card shows its new text wherever it stands, and keeps its memory', () => {
  const review = { reps: 3, state: FsrsState.Review };
  const queue = requeueCurrentCard(queueOf(card('a', { review }), card('b')), Good);
  getCurrentFlashcard(queue, scheduler, now);
  const edited = updateCardContent(queue, { ...card('a'), content: 'Neu', versionNumber: 2 });

  expect(edited.flashcards[0]).toEqual({
    fullCard: { ...card('a', { review }), content: 'Neu', versionNumber: 2 },
    reviews: null,
  });
  expect(edited.flashcards[1]).toBe(queue.flashcards[1]);
  expect(updateCardContent(queue, null)).toBe(queue);
});
