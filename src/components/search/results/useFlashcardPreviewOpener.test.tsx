/*
 * Checks that two openings in a row end with the card chosen last, even when its answer arrives
 * first. The stubbed procedure leaves each request pending until the test releases it by id.
 */
import { renderHook } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';

import { queryClient } from '@/lib/api';
import { answerBy, procedure, router } from '@/lib/stubProcedures.testing';
import { useFlashcardPreviewStore } from '@/stores/flashcards/flashcardPreview.store';

import { useFlashcardPreviewOpener } from './useFlashcardPreviewOpener';

const answers = new Map<string, () => void>();

beforeEach(() => {
  // A cached card would be served without a request and leave nothing to release.
  queryClient.clear();
  const getOverviewItemById = procedure
    .input((input) => input as { id: string })
    .query(({ input: { id } }) => new Promise((resolve) => answers.set(id, () => resolve({ id }))));
  answerBy(router({ flashcards: router({ getOverviewItemById }) }));
});

test('of two cards the one that was chosen last stays open, whichever comes first', async () => {
  const openings = [];
  for (const id of ['early', 'late']) {
    // Each opening renders its own hook, as two rows would.
    openings.push(renderHook(useFlashcardPreviewOpener).result.current.openById(id));
    await expect.poll(() => answers.has(id)).toBe(true);
  }
  // Here pop takes the late opening first, so the early answer comes last and must not replace it.
  for (const id of ['late', 'early']) {
    answers.get(id)!();
    await openings.pop();
  }
  expect(useFlashcardPreviewStore.getState().previewState).toMatchObject({ item: { id: 'late' } });
});
