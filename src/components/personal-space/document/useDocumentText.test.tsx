/*
 * Checks how useDocumentText treats text that has not reached the platform, running the hook
 * inside the real ApiProvider. One test plants text in the older storage form before the hook
 * opens, the other lets a save fail and then succeed. Kept texts outlive a render, so they are
 * cleared after each test.
 */
import { act, renderHook } from '@testing-library/react';
import { TRPCError } from '@trpc/server';
import type { CollectionDocument } from '@veltrana/shared/personal-space/records';
import { afterEach, expect, test, vi } from 'vitest';

import { ApiProvider } from '@/lib/api/ApiProvider';
import { stubBackend } from '@/lib/api/stubBackend.testing';
import { openToasts } from '@/lib/errorHandling/toasts';
import { unsavedTexts } from '@/lib/unsavedTexts';
import { forgetUnsavedText } from '@/lib/userData';

import { useDocumentText } from './useDocumentText';

afterEach(() => {
  forgetUnsavedText();
  vi.unstubAllGlobals();
});

const paragraph = (text: string) => ({
  type: 'doc' as const,
  content: [{ type: 'paragraph', content: [{ type: 'text', text }] }],
});
const saved = { jsonContent: paragraph('Gliederung'), textContent: 'Gliederung' };
const open = () =>
  renderHook(() => useDocumentText({ id: '1', name: 'Skript', ...saved } as CollectionDocument), {
    wrapper: ApiProvider,
  }).result;

test('text that an earlier version has kept is there, until it is saved or thrown away', () => {
  // The saved part matches the record, so the adopted text counts the whole record as known; a
  // different one would make isKnown false.
  const begun = { content: paragraph('Gutachten'), text: 'Gutachten', saved: saved.jsonContent };
  unsavedTexts.keep('document:1', () => begun);

  const { current } = open();
  expect([current.text.textContent, current.isUnsaved, current.isKnown(saved)]).toEqual([
    'Gutachten',
    true,
    true,
  ]);
  current.drop();
  expect(open().current.text).toEqual(saved);
});

test('only what has arrived is said to be saved', async () => {
  const toasts = { dismiss: vi.fn(), error: vi.fn(), success: vi.fn(), getToasts: () => [] };
  openToasts(toasts as never);
  vi.spyOn(console, 'warn').mockReturnValue(); // where reports go without monitoring
  const answers: Record<string, unknown> = {
    'collections.updateCollectionItem': new TRPCError({ code: 'FORBIDDEN' }),
  };
  stubBackend(answers);
  const document = open();
  // Reads current on each call, because save closes over the isUnsaved of its render.
  const save = () => act(() => document.current.save());

  act(() => document.current.write({ jsonContent: paragraph('Gutachten'), textContent: 'Gutachten' }));
  await save();
  expect([toasts.error, toasts.success].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  // With the refusal gone, the second save can succeed only if the failed one left the text
  // unsaved.
  delete answers['collections.updateCollectionItem'];
  await save();
  expect(toasts.success).toHaveBeenCalledTimes(1);
});
