import { QueryClientProvider } from '@tanstack/react-query';
import { createMemoryHistory, createRootRoute, createRouter, RouterProvider } from '@tanstack/react-router';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { AuthStateContext } from '@/hooks/useAuthState';
import { queryClient } from '@/lib/api';
import { stubBackend } from '@/lib/api/stubBackend.testing';
import { useAttentionArbiterStore } from '@/stores/attentionArbiter.store';

import { AttentionArbiterDriver } from '../AttentionArbiterDriver';
import { NewBadgeDialog } from './NewBadgeDialog';
import { SystemMessages } from './SystemMessages';

beforeEach(() => {
  vi.useFakeTimers({ shouldAdvanceTime: true });
  queryClient.clear();
  localStorage.clear();
});
afterEach(() => vi.unstubAllGlobals());

function Announcements() {
  return (
    <>
      <AttentionArbiterDriver />
      <NewBadgeDialog />
      <SystemMessages />
    </>
  );
}

function show() {
  const history = createMemoryHistory({ initialEntries: ['/dashboard/'] });
  const routeTree = createRootRoute({ component: Announcements, notFoundComponent: Announcements });
  const router = createRouter({ routeTree, history });
  return render(
    <AuthStateContext value={{ isAuthenticated: true }}>
      <QueryClientProvider client={queryClient}>
        <RouterProvider router={router as never} />
      </QueryClientProvider>
    </AuthStateContext>,
  );
}

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
const settled = () => vi.waitFor(() => expect(queryClient.isMutating() + queryClient.isFetching()).toBe(0));

test('a badge that was sent away stays away, even if the backend never learns of it', async () => {
  const badge = (id: string) => ({ id, name: id, isCompleted: true, wasSeen: false, imageFilename: '' });
  const called = stubBackend({
    'badges.getBadges': { badges: [badge('Ausdauer'), badge('Belesen')], completedCount: 2, totalCount: 2 },
    'badges.markBadgeAsSeen': new Error('offline'),
  });
  const { unmount } = show();

  await screen.findByRole('heading', { name: 'Ausdauer' });
  fireEvent.click(screen.getByRole('button', { name: 'Weiter' }), { detail: 1 });
  await screen.findByRole('heading', { name: 'Belesen' });
  fireEvent.click(screen.getByRole('button', { name: 'Weiter' }), { detail: 2 }); // a double click passes by none
  screen.getByRole('heading', { name: 'Belesen' });
  expect(called).toHaveBeenCalledWith('badges.markBadgeAsSeen', { badgeId: 'Ausdauer' });
  await settled();
  unmount();

  show();
  await screen.findByRole('heading', { name: 'Belesen' });
  press('Schließen');
  await settled();
  expect(screen.queryByRole('dialog')).toBeNull();
});

test('a badge takes no letter from somebody who writes, and leads on from there', async () => {
  const badge = { id: '1', name: 'Ausdauer', isCompleted: true, wasSeen: false, imageFilename: '' };
  const answers = { 'badges.getBadges': { badges: [{ ...badge, isCompleted: false }] } };
  const called = stubBackend(answers);
  const pressed = vi.fn();
  const { container } = render([
    <input key="text" onKeyDown={pressed} />,
    <input key="more" />,
    <button key="send" type="submit" />,
  ]);
  const [field, nextField, button] = container.querySelectorAll<HTMLElement>('input, button');
  show();
  await vi.waitFor(() => expect(called).toHaveBeenCalled());

  field!.focus();
  answers['badges.getBadges'] = { badges: [badge] };
  await act(() => queryClient.invalidateQueries());
  await screen.findByRole('heading', { name: 'Ausdauer' });
  expect(document.activeElement).toBe(field);
  nextField!.focus();
  expect(document.activeElement).toBe(nextField);
  button!.focus();
  expect(document.activeElement).toBe(screen.getByRole('dialog'));
  fireEvent.keyDown(field!, { key: 'Escape' }); // which empties many a field
  expect(pressed).not.toHaveBeenCalled();
  expect(screen.queryByRole('dialog')).toBeNull();
});

test('messages come after a quiet while, and each is read once although the list loses what was read', async () => {
  const message = (id: string) => ({ id, title: id, content: { type: 'doc' } });
  const unseen = ['Anderswo gelesen', 'Erste', 'Zweite', 'Dritte'].map(message);
  const answers: Record<string, unknown> = {
    'badges.getBadges': { badges: [], completedCount: 0, totalCount: 0 },
    'systemMessages.getSystemMessages': { unseenMessages: unseen },
    'userActivity.getTotalUsageTime': 300,
    'users.getUserDetails': { id: 'lena' },
  };
  stubBackend(answers);
  show();
  await vi.waitFor(() => expect(useAttentionArbiterStore.getState().nextCheckAt).not.toBeNull());
  expect(screen.queryByTestId('system-message-card')).toBeNull();
  unseen.shift();
  await act(() => queryClient.invalidateQueries());
  await act(() => vi.advanceTimersByTimeAsync(30_000));
  expect(document.activeElement).toBe(screen.getByTestId('system-message-card'));

  const seen: (string | null)[] = [];
  for (const button of ['Weiter', 'Weiter', 'Schließen']) {
    seen.push(screen.getByRole('heading').textContent, screen.getByText(/\/ 3/).textContent);
    unseen.shift();
    answers['systemMessages.getSystemMessages'] = { unseenMessages: [...unseen] };
    press(button);
    await settled();
  }
  expect(seen).toEqual(['Erste', '1 / 3', 'Zweite', '2 / 3', 'Dritte', '3 / 3']);
  expect(screen.queryByTestId('system-message-card')).toBeNull();
});
