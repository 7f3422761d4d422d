import { FLASHCARD_TYPES, flashcardContentSchema } from '@veltrana/shared/flashcards/content';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { articles, cases } from '../caisy/library';
import { readableText } from '../readableText';
import { LENA } from '../story';
import { type Browser, signIn, startTestBackend, type TestBackend } from '../testing';
import { exportSets } from './exportSets';
import { OWN_CARDS } from './sampleCards';

let backend: TestBackend;
let api: Browser['api'];
beforeAll(async () => {
  backend = await startTestBackend({ withSamples: true });
  ({ api } = await signIn(backend, LENA));
});
afterAll(() => backend.stop());

test('after a good start some of her cards wait, some were never opened, and some are in the trash', async () => {
  const { dueCards, totalCards, unlearnedCards } = await api.flashcards.getStatistics.query();
  const trashed = await api.flashcards.getTotalCount.query({ deletionState: 'deleted' });
  const counts = [dueCards, unlearnedCards, totalCards - dueCards - unlearnedCards, trashed.totalCount];
  expect(Math.min(...counts)).toBeGreaterThan(0);
});

test('she has written cards of every type', () => {
  const types = new Set(OWN_CARDS.map(({ content }) => content.type));
  expect(Object.values(FLASHCARD_TYPES).filter((type) => !types.has(type))).toEqual([]);
});

test('every word on them is in her export', async () => {
  const { id: userId } = await api.users.getUserDetails.query();
  const files = await exportSets(userId, backend);
  const wordsOf = (texts: unknown) => readableText(texts).split(/\s+/);
  const exported = new Set(wordsOf(files.map(({ content }) => content.toString())));
  const written = OWN_CARDS.flatMap(({ content: { type: _type, ...texts } }) => wordsOf(texts));
  expect(written.filter((word) => !exported.has(word))).toEqual([]);
});

test('each of them could have been written and learned in the program', async () => {
  const filter = { deletionState: 'notDeleted' as const, search: '', tagsIds: [] };
  const first = await api.flashcards.getAllForOverview.query({ filter, sortBy: 'dueDate' });
  const rest = await api.flashcards.getAllForOverview.query({
    filter,
    sortBy: 'dueDate',
    cursor: first.nextCursor,
  });
  const library = new Set<string | null>([
    null,
    ...articles.map(({ id }) => id),
    ...cases.map(({ id }) => id),
  ]);

  for (const card of [...first.flashcards, ...rest.flashcards]) {
    expect(flashcardContentSchema.parse(card.content)).toEqual(card.content);
    expect(library).toContain(card.contentPieceId);
    const learnedAt = card.review?.last_review ?? card.createdAt;
    expect(+learnedAt).toBeLessThanOrEqual(Date.now());
    expect(+learnedAt).toBeGreaterThanOrEqual(+card.createdAt);
  }
});
