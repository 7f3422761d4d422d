/*
 * Runs the scheduler from the outside: fixed histories with known results, previews of single
 * cards, random histories, and the operations that forget, roll back or reschedule a card. The
 * fixed cases compare exact memories and waits, while the random ones check rules that must hold
 * for any history. A shared sample card, reviewed ten days before it is due, serves most single
 * cases; it is spread into copies where fields differ. Most tests build their own scheduler
 * because parameters, strategies and the seed are state that lives in it.
 */
import { describe, expect, test } from 'vitest';

import {
  createEmptyFsrsCard,
  createSeededRandom,
  FSRS_GRADES,
  FsrsRating,
  FsrsScheduler,
  FsrsState,
  MAX_STABILITY,
  MIN_STABILITY,
  preview,
  scheduler as after,
  type FsrsCard,
  type FsrsGrade,
  type FsrsRecordLogItem,
} from './index';

const { Again, Hard, Good, Easy } = FsrsRating;
const { New, Learning, Review, Relearning } = FsrsState;

const start = new Date('2025-01-01T00:00:00.000Z');

/**
 * Stability equals the ten days between last review and due date, so on the due date the chance of
 * recall is exactly 0.9.
 */
const known: FsrsCard = {
  difficulty: 5,
  due: new Date('2025-01-11T08:00:00.000Z'),
  elapsed_days: 4,
  lapses: 1,
  last_review: new Date('2025-01-01T08:00:00.000Z'),
  reps: 6,
  scheduled_days: 10,
  stability: 10,
  state: Review,
};

// The second Good, ten minutes after the first, shows how the kinds differ. With steps of minutes
// 3.173 grows by about 1.408 to 4.46685806; in whole days no time has passed, the growth is 0 and
// 3.173 stays. Fuzz alters just the waits: the reviews happen at fixed times, so the memories are
// the same with and without it.
describe('a history of reviews', () => {
  const minute = 1 / 1440;
  // Days are counted from `start`, not from the review before.
  const history: [day: number, grade: FsrsGrade][] = [
    [0, Good],
    [10 * minute, Good],
    [3, Good],
    [15, Again],
    [15 + 5 * minute, Hard],
    [15 + 20 * minute, Good],
    [40, Hard],
    [100, Easy],
  ];

  // Worked out apart from this code, formula by formula.
  test.each([
    [
      'with steps of minutes',
      {},
      [
        [5.28243442, 3.173, Learning, 0],
        [5.27296793, 4.46685806, Review, 4],
        [5.26354498, 11.95137547, Review, 12],
        [6.78423209, 2.30187572, Relearning, 0],
        [7.28726893, 1.93321047, Relearning, 0],
        [7.2685802, 2.72151805, Review, 3],
        [7.69115702, 8.21401115, Review, 8],
        [7.29768554, 154.30561493, Review, 154],
      ],
    ],
    [
      'with steps of minutes and fuzz',
      { enable_fuzz: true },
      [
        [5.28243442, 3.173, Learning, 0],
        [5.27296793, 4.46685806, Review, 4],
        [5.26354498, 11.95137547, Review, 10],
        [6.78423209, 2.30187572, Relearning, 0],
        [7.28726893, 1.93321047, Relearning, 0],
        [7.2685802, 2.72151805, Review, 4],
        [7.69115702, 8.21401115, Review, 10],
        [7.29768554, 154.30561493, Review, 149],
      ],
    ],
    [
      'in whole days',
      { enable_short_term: false },
      [
        [5.28243442, 3.173, Review, 3],
        [5.27296793, 3.173, Review, 4],
        [5.26354498, 10.75145272, Review, 11],
        [6.78423209, 2.22608848, Review, 2],
        [7.28726893, 2.22608848, Review, 2],
        [7.2685802, 2.22608848, Review, 3],
        [7.69115702, 7.33942969, Review, 7],
        [7.29768554, 148.57479349, Review, 149],
      ],
    ],
  ])('%s', (_kind, parameters, expected) => {
    const scheduler = new FsrsScheduler(parameters);
    let card = createEmptyFsrsCard(start);
    const states = history.map(([day, grade]) => {
      // Rounding restores whole minutes, since a sum such as 15 + 5/1440 is not exact in binary.
      // Each result is the card for the next review, so the order of the history matters.
      card = scheduler.next(card, after(start, Math.round(day * 1440)), grade).card;
      return [card.difficulty, card.stability, card.state, card.scheduled_days];
    });
    expect(states).toEqual(expected);
  });
});

describe('a preview', () => {
  // State, days scheduled, and the real wait in minutes, which ties `due` to the other two.
  const outcome = ({ card }: FsrsRecordLogItem) => [
    card.state,
    card.scheduled_days,
    (card.due.getTime() - card.last_review!.getTime()) / 60_000,
  ];
  // `days(16)` stands for a card in review that waits 16 days, or 23,040 minutes.
  const days = (count: number) => [Review, count, count * 1440];

  // The new card carries the sample's stability of 10, yet Easy gives 16 days from the initial
  // 15.69: a new card's memory is not used. Cards being learned take the formula for steps within
  // a day even after ten days, so Good gives 10 · 1.408, or 14 days. The known card takes the
  // recall formula and gets 33.
  test.each<[string, Partial<FsrsCard>, number[][]]>([
    ['a new card', { state: New }, [[Learning, 0, 1], [Learning, 0, 5], [Learning, 0, 10], days(16)]],
    ['a card being learned', { state: Learning }, [[Learning, 0, 5], [Learning, 0, 10], days(14), days(24)]],
    [
      'a forgotten card',
      { state: Relearning },
      [[Relearning, 0, 5], [Relearning, 0, 10], days(14), days(24)],
    ],
    ['a known card', {}, [[Relearning, 0, 5], days(15), days(33), days(79)]],
  ])('of %s', (_card, fields, expected) => {
    const outcomes = new FsrsScheduler().repeat({ ...known, ...fields }, '2025-01-11T08:00:00.000Z');
    expect([...outcomes].map(outcome)).toEqual(expected);
  });

  test('logs the card as it was', () => {
    // Reviewed on the due date, ten days after the last review. The log's `due` therefore holds
    // that earlier review, and its memory is the one before the lapse.
    const { card, log } = new FsrsScheduler().repeat(known, known.due)[Again];
    expect(card).toMatchObject({ lapses: 2, reps: 7, elapsed_days: 10, stability: 2.10769626 });
    expect(log).toEqual({
      difficulty: 5,
      due: known.last_review,
      elapsed_days: 10,
      last_elapsed_days: 4,
      rating: Again,
      review: known.due,
      scheduled_days: 10,
      stability: 10,
      state: Review,
    });
  });

  test('draws the same fuzz for the same review, whatever was previewed in between', () => {
    const scheduler = new FsrsScheduler({ enable_fuzz: true });
    // The seed is fixed here, when the review is opened.
    const waiting = scheduler.getScheduler(createEmptyFsrsCard(start), start);
    // Another card's preview puts its own seed into the shared model.
    scheduler.repeat(known, known.due);

    // Without fuzz Easy would give 16; 13 is the lowest day of its range of 13 to 19.
    expect(waiting.preview()[Easy].card.scheduled_days).toBe(13);
    // The scheduler itself serves as the memory model here. The records can compare as equal
    // because they share one iterator function.
    expect(waiting.preview()).toEqual(preview(scheduler, createEmptyFsrsCard(start), start));
    // Identity, not equality: the second call has to return the stored outcome.
    expect(waiting.review(Easy)).toBe(waiting.review(Easy));
  });

  // Only twenty minutes lie between the two times, but they cross one midnight. The card records
  // one elapsed day, while the chance of recall is still taken at zero days.
  test('counts midnights (UTC), while the chance of recall counts whole days', () => {
    const scheduler = new FsrsScheduler();
    const late = { ...known, last_review: new Date('2025-01-10T23:50:00.000Z') };
    const now = '2025-01-11T00:10:00.000Z';
    expect(scheduler.next(late, now, Good).card.elapsed_days).toBe(1);
    expect(scheduler.get_retrievability(late, now)).toBe('100.00%');
    expect(scheduler.get_retrievability(known, known.due)).toBe('90.00%');
    // A card that was never reviewed has no chance of recall, whatever the time.
    expect(scheduler.get_retrievability(createEmptyFsrsCard(), now)).toBe('0.00%');
  });

  // The first case reviews the card hours before its last review, on the previous calendar day.
  // Its difference in days would be negative and has to be raised to 0. The others lack a usable
  // stability, which the formulas would carry on as NaN.
  test.each<[string, Partial<FsrsCard>, string]>([
    ['a clock that was set back', { stability: 0.2 }, '2024-12-31T23:58:00.000Z'],
    ['a reviewed card without stability', { stability: 0 }, '2025-01-01T09:00:00.000Z'],
    ['a reviewed card without any memory', { stability: NaN, difficulty: NaN }, '2025-01-20T09:00:00.000Z'],
  ])('keeps the memory sound after %s', (_fault, fields, now) => {
    // New is left out because such a card takes its first memory from the weights.
    for (const state of [Learning, Review, Relearning]) {
      for (const enable_short_term of [true, false]) {
        for (const { card } of new FsrsScheduler({ enable_short_term }).repeat(
          { ...known, ...fields, state },
          now,
        )) {
          expectSoundMemory(card);
          expect(card.elapsed_days).toBeGreaterThanOrEqual(0);
        }
      }
    }
  });
});

test.each([{}, { enable_fuzz: true }, { enable_fuzz: true, enable_short_term: false }])(
  'any history keeps the order of the grades, can be taken back and replayed (%o)',
  (parameters) => {
    const scheduler = new FsrsScheduler(parameters);
    // A fixed seed makes a failing history come back on the next run.
    const random = createSeededRandom('histories');

    for (let round = 0; round < 100; round++) {
      const first = createEmptyFsrsCard(start);
      const history = [];
      let card = first;
      let now = start;
      for (let review = 0; review < 12; review++) {
        // The sixth power favours short waits: a draw of 0.2 gives 13 minutes, one of 0.9 about 74
        // days. Rounding up avoids a wait of zero for any draw above 0.
        now = after(now, Math.ceil(random() ** 6 * 200_000)); // mostly minutes, at times months
        const grade = FSRS_GRADES[Math.floor(random() * 4)]!;
        const outcomes = scheduler.repeat(card, now);
        const waits = [...outcomes].map((item) => item.card.due.getTime());
        // Sorted and all different together mean that a better grade waits strictly longer.
        expect(waits).toEqual(waits.toSorted((a, b) => a - b));
        expect(new Set(waits).size).toBe(4);

        const { card: next, log } = outcomes[grade];
        expectSoundMemory(next);
        // The log keeps the last review in place of the due date once a card has been reviewed.
        // Rolling back can thus restore the old due date of a new card only; other cards fall due
        // at the moment of the review taken back.
        const { due, ...before } = card;
        expect(scheduler.rollback(next, log)).toEqual({ ...before, due: card.state === New ? due : now });
        history.push({ rating: grade, review: now });
        card = next;
      }

      // Replaying from the first card must meet the same seeds, since these come from the review
      // time, the count and the memory. Even with fuzz the last outcome is then equal to the card,
      // and there is nothing left to reschedule.
      const replayed = scheduler.reschedule(card, history, { first_card: first });
      expect(replayed.collections.at(-1)?.card).toEqual(card);
      expect(replayed.reschedule_item).toBeNull();
    }
  },
);

test('forgetting a card makes it new, and keeps its counts unless told otherwise', () => {
  const scheduler = new FsrsScheduler();
  const fresh = {
    difficulty: 0,
    due: known.due,
    elapsed_days: 0,
    scheduled_days: 0,
    stability: 0,
    state: New,
  };
  // Fields not listed in `fresh` must survive: the last review, 6 reviews and 1 lapse.
  expect(scheduler.forget(known, known.due).card).toEqual({ ...known, ...fresh });
  // The third argument resets the two counts, but the last review stays. The log keeps the memory
  // that was given up, under the rating that marks a change by hand.
  expect(scheduler.forget(known, known.due, true)).toMatchObject({
    card: { ...fresh, lapses: 0, last_review: known.last_review, reps: 0 },
    log: { rating: FsrsRating.Manual, scheduled_days: 10, stability: 10, state: Review },
  });
});

describe('rescheduling', () => {
  const scheduler = new FsrsScheduler();
  // An entry without a grade has to bring its own state and due date. This one lies four days
  // after the Easy review below and sets the card due 20 days later.
  const byHand = {
    rating: FsrsRating.Manual,
    review: '2025-01-05T00:00:00.000Z',
    state: Review,
    due: '2025-01-25T00:00:00.000Z',
    stability: 20,
    difficulty: 4,
  };

  test('moves a card to where its past puts it', () => {
    const history = [{ rating: Easy, review: '2025-01-01T00:00:00.000Z' }, byHand];
    const now = new Date('2025-02-01T00:00:00.000Z');
    // Entries made by hand are skipped by default, which leaves Easy on a new card: 16 days from 1
    // January is the 17th. Difficulty and stability stay those of the given card, because taking
    // them over must be asked for.
    const skipped = scheduler.reschedule(known, history, { now });
    expect(skipped.collections).toHaveLength(1);
    expect(skipped.reschedule_item?.card).toMatchObject({
      difficulty: 5,
      due: new Date('2025-01-17T00:00:00.000Z'),
      last_review: now,
      reps: 7,
      stability: 10,
    });

    // Now the entry made by hand counts as the second review, and its memory replaces the card's.
    const full = scheduler.reschedule(known, history, { now, skipManual: false, update_memory_state: true });
    expect(full.collections[1]?.card).toMatchObject({ elapsed_days: 4, reps: 2, scheduled_days: 20 });
    expect(full.reschedule_item?.card).toMatchObject({
      difficulty: 4,
      stability: 20,
      due: new Date(byHand.due),
    });
  });

  // The items are given in reverse, with review times in milliseconds. The handler turns outcomes
  // into bare ratings, and the item that moves the card passes through it too, with the rating
  // Manual.
  test('sorts the past when asked, and hands every item over', () => {
    const { collections, reschedule_item } = scheduler.reschedule(
      known,
      [
        { rating: Good, review: 2 * 86_400_000 },
        { rating: Again, review: 86_400_000 },
      ],
      {
        recordLogHandler: ({ log }) => log.rating,
        reviewsOrderBy: (a, b) => Number(a.review) - Number(b.review),
      },
    );
    expect(collections).toEqual([Again, Good]);
    expect(reschedule_item).toBe(FsrsRating.Manual);
  });

  test('leaves a card without a past alone', () => {
    expect(scheduler.reschedule(known)).toEqual({ collections: [], reschedule_item: null });
  });

  // Needs `skipManual: false`, as the entry would otherwise be passed over before its fields
  // matter.
  test.each([
    ['state', { ...byHand, state: undefined }],
    ['due', { ...byHand, due: undefined }],
  ])('asks for the %s of what was set by hand', (field, entry) => {
    expect(() => scheduler.reschedule(known, [entry], { skipManual: false })).toThrow(
      `reschedule: ${field} is required for manual rating`,
    );
  });
});

test('a strategy decides the seed or the kind of scheduling until it is cleared', () => {
  const scheduler = new FsrsScheduler({ enable_fuzz: true });
  // The grade may also be given by name, here in lower case.
  const easyDays = () => scheduler.next(known, known.due, 'easy').card.scheduled_days;
  const usual = easyDays();
  // Twenty seeds fall on the days of one fuzz range, so repeats are expected; more than three
  // different results are enough to show that the strategy is used.
  const seeds = Array.from({ length: 20 }, (_, seed) => {
    scheduler.useStrategy('Seed', ({ current }) => `${seed}-${current.reps}`);
    return easyDays();
  });
  expect(new Set(seeds).size).toBeGreaterThan(3);
  expect(scheduler.clearStrategy('Seed')).toBe(scheduler);
  expect(easyDays()).toBe(usual);

  const inDays = new FsrsScheduler({ enable_short_term: false });
  // Takes the class from an instance made by a scheduler without steps of minutes. The cast gets
  // past the type of the argument.
  scheduler.useStrategy('Scheduler', inDays.getScheduler(known, known.due).constructor as never);
  // Scheduling in days keeps a forgotten card in review; once the strategies are cleared, the same
  // grade leads to relearning again.
  expect(scheduler.next(known, known.due, Again).card.state).toBe(Review);
  expect(scheduler.clearStrategy().next(known, known.due, Again).card.state).toBe(Relearning);
});

test('switching off the steps of minutes counts from the next review on', () => {
  const scheduler = new FsrsScheduler({ enable_fuzz: true });
  // Written after construction, so the scheduler has to read the setting at each review instead of
  // choosing once.
  scheduler.parameters.enable_short_term = false;
  const days = [...scheduler.repeat(createEmptyFsrsCard(start), start)].map(
    ({ card }) => card.scheduled_days,
  );
  // By stability alone, 0.40255 and 1.18385, Again and Hard would both come to one day; the
  // outcomes must still differ.
  expect(days).toEqual([1, 2, 3, 13]);
});

// "constructor" is a name that plain objects inherit, so looking up a rating must not find it.
// Grade 5 appears twice because the refusal depends on the card's state.
test.each<[string, (scheduler: FsrsScheduler) => unknown]>([
  ['Invalid rating:[great]', (scheduler) => scheduler.next(known, start, 'great')],
  ['Invalid rating:[constructor]', (scheduler) => scheduler.next(known, start, 'constructor')],
  ['Invalid state:[old]', (scheduler) => scheduler.repeat({ ...known, state: 'old' }, start)],
  ['Invalid date:[soon]', (scheduler) => scheduler.repeat(known, 'soon')],
  ['Invalid date:[Invalid Date]', (scheduler) => scheduler.repeat(known, new Date(NaN))],
  ['Cannot review a manual rating', (scheduler) => scheduler.next(known, start, 0)],
  ['Missing scheduled review for grade 5', (scheduler) => scheduler.next(known, start, 5)],
  ['Invalid grade', (scheduler) => scheduler.next(createEmptyFsrsCard(), start, 5)],
  ['Invalid grade', (scheduler) => scheduler.repeat({ ...known, state: 7 }, start)],
  [
    'Cannot rollback a manual rating',
    (scheduler) => scheduler.rollback(known, scheduler.forget(known, start).log),
  ],
  ['Invalid date', (scheduler) => scheduler.get_retrievability({ ...known, last_review: null })],
])('refuses: %s', (message, act) => {
  // Compared as a whole message; as a plain string, "Invalid date" would also match "Invalid
  // date:[soon]".
  expect(() => act(new FsrsScheduler())).toThrow(new Error(message));
});

/**
 * NaN fails these comparisons as well, so a lost memory is caught without a check of its own.
 */
function expectSoundMemory({ difficulty, stability }: FsrsCard) {
  expect(difficulty).toBeGreaterThanOrEqual(1);
  expect(difficulty).toBeLessThanOrEqual(10);
  expect(stability).toBeGreaterThanOrEqual(MIN_STABILITY);
  expect(stability).toBeLessThanOrEqual(MAX_STABILITY);
}
