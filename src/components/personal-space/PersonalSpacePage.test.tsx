/*
 * Opens the personal space in the trash, asks for a new folder as the desktop's menu does, and
 * checks that the dialog appears only after moving to the top level.
 */
import { useSearch } from '@tanstack/react-router';
import { act, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';

import { showScreen } from '@/components/page/showScreen.testing';
import { queryClient } from '@/lib/api';
import type { PersonalSpaceView } from '@/lib/personal-space/search';
import { requestMenuIntent } from '@/stores/menuIntent.store';

import { PersonalSpacePage } from './PersonalSpacePage';

afterEach(() => {
  queryClient.clear();
  vi.unstubAllGlobals();
});

/**
 * Reads the view from the address as the page's caller has to; an address without one, such as
 * `/`, means the top level.
 */
function Space() {
  const view: PersonalSpaceView | undefined = useSearch({ strict: false, select: (search) => search.view });
  return <PersonalSpacePage view={view ?? { type: 'root' }} />;
}

test("what the desktop's menu begins waits for the top level, and does not close with the page that is left", async () => {
  // No request is ever answered, so the dialog must open without any data.
  vi.stubGlobal('fetch', () => new Promise(() => {}));
  const trash = encodeURIComponent(JSON.stringify({ type: 'trashRoot' }));
  const history = showScreen(Space, `/?view=${trash}`);
  await screen.findByRole('heading', { name: 'Papierkorb' });

  requestMenuIntent('folder');
  await act(() => new Promise((resolve) => setTimeout(resolve))); // a page takes what it hears of at the next turn
  expect(screen.queryByRole('dialog')).toBeNull();
  act(() => history.push('/'));
  await screen.findByRole('dialog', { name: 'Collection erstellen' });
});
