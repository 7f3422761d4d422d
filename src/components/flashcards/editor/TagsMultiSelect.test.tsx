/*
 * Tests the tag picker against a stubbed backend. Each test passes in a record of answers keyed by
 * procedure, opens the list, then swaps the answer in that same record to see how the picker deals
 * with a late result or with a failed load.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { TRPCError } from '@trpc/server';
import { afterEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { stubBackend } from '@/lib/api/stubBackend.testing';

import { TagsMultiSelect } from './TagsMultiSelect';

// The query client is shared, so tags cached by one test would otherwise be served to the next.
afterEach(() => {
  queryClient.clear();
  vi.unstubAllGlobals();
});

const TAGS = 'tags.getAllForMultiSelectWithSearch';
const tags = (...names: string[]) => ({
  items: names.map((name) => ({ id: name, name })),
  nextCursor: null,
  totalCount: names.length,
});

function openTags() {
  const onTagToggle = vi.fn();
  render(
    <QueryClientProvider client={queryClient}>
      <TagsMultiSelect selectedTags={[]} onTagToggle={onTagToggle} />
    </QueryClientProvider>,
  );
  fireEvent.click(screen.getByRole('combobox'));
  return onTagToggle;
}

test('an early Enter takes the tag that is then found, and none that an earlier text had found', async () => {
  // Becomes the promise's resolve below, so that the test decides when the search is answered.
  let answer = (_found: unknown) => {};
  const answers: Record<string, unknown> = { [TAGS]: tags('Definition', 'Schema') };
  const called = stubBackend(answers);
  const onTagToggle = openTags();
  await screen.findByRole('option', { name: 'Definition' });

  answers[TAGS] = new Promise((resolve) => (answer = resolve));
  fireEvent.change(screen.getByPlaceholderText('Tags durchsuchen'), { target: { value: 'schema' } });
  await waitFor(() =>
    expect(called).toHaveBeenLastCalledWith(TAGS, expect.objectContaining({ search: 'schema' })),
  );
  // The search is still pending here, so this Enter must neither take Definition nor be lost.
  fireEvent.keyDown(screen.getByRole('listbox'), { key: 'Enter' });
  expect(onTagToggle).not.toHaveBeenCalled();

  answer(tags('Schema'));
  await waitFor(() => expect(screen.queryByText('Definition')).toBeNull());
  expect(onTagToggle).toHaveBeenCalledExactlyOnceWith({ id: 'Schema', name: 'Schema' });
});

test('tags that could not be loaded are no missing tags, and opening the list asks again', async () => {
  const answers: Record<string, unknown> = { [TAGS]: new TRPCError({ code: 'BAD_REQUEST' }) };
  stubBackend(answers);
  openTags();
  await screen.findByText('Die Tags konnten nicht geladen werden.');

  answers[TAGS] = tags('Definition');
  // The failed list is closed and opened again without any typing, so only the opening can cause
  // the second request.
  fireEvent.keyDown(screen.getByRole('listbox'), { key: 'Escape' });
  fireEvent.click(await screen.findByRole('combobox'));
  await screen.findByRole('option', { name: 'Definition' });
});
