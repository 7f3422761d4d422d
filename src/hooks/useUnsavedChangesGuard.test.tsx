/*
 * Mounts an editor that counts as unsaved from start to end in a real router, tries to leave it,
 * and answers the question by clicking a button of the dialog. Where the router stands afterwards
 * shows whether the guard held or let go. The routes and the faked request share `isSignedIn`:
 * signing out turns it off and nothing turns it on again, so a test that opens the editor has to
 * run before that one.
 */
import {
  createMemoryHistory,
  createRootRoute,
  createRoute,
  createRouter,
  Outlet,
  redirect,
  RouterProvider,
} from '@tanstack/react-router';
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { ConfirmDialogHost } from '@veltrana/design-system/confirm-dialog';
import { expect, test, vi } from 'vitest';

import { signOutByChoice } from '@/lib/auth/performSignOut';

import { useUnsavedChangesGuard } from './useUnsavedChangesGuard';

const user = userEvent.setup();
let isSignedIn = true;

function Editor() {
  useUnsavedChangesGuard(true, {
    title: 'Änderungen verwerfen?',
    description: 'Sie gehen verloren.',
    cancel: 'Weiter bearbeiten',
    confirm: 'Verwerfen',
  });
  return <h1>Editor</h1>;
}

async function openEditor() {
  const root = createRootRoute({
    component: () => (
      <>
        <ConfirmDialogHost />
        <Outlet />
      </>
    ),
  });
  const beforeLoad = () => {
    if (!isSignedIn) throw redirect({ to: '/login' });
  };
  // A memory history starts at its last entry, here `/editor/1`, with `/library` behind it.
  const router = createRouter({
    history: createMemoryHistory({ initialEntries: ['/library', '/editor/1'] }),
    routeTree: root.addChildren([
      createRoute({ getParentRoute: () => root, path: '/editor/$id', beforeLoad, component: Editor }),
      createRoute({ getParentRoute: () => root, path: '/library' }),
      createRoute({ getParentRoute: () => root, path: '/login' }),
    ]),
  });
  render(<RouterProvider router={router} />);
  await screen.findByRole('heading', { name: 'Editor' });
  return { router, path: () => router.state.location.pathname };
}

const answer = async (name: string) => user.click(await screen.findByRole('button', { name }));

// The second address has the same route and only another id. The guard compares paths, so it asks
// there too.
test.each(['/library', '/editor/2'])('%s waits for the answer', async (to) => {
  const { path, router } = await openEditor();
  // Not awaited, since the navigation waits for the answer that the next line gives.
  void router.navigate({ to });
  await answer('Weiter bearbeiten');
  expect(path()).toBe('/editor/1');

  void router.navigate({ to });
  await answer('Verwerfen');
  await vi.waitFor(() => expect(path()).toBe(to));
});

test('signing out asks as well, and the end of the session does not ask again', async () => {
  const { path, router } = await openEditor();
  const fetch = vi.spyOn(globalThis, 'fetch').mockImplementation(async () => {
    isSignedIn = false;
    return Response.json({ success: true });
  });
  const stayed = signOutByChoice();
  await answer('Weiter bearbeiten');
  await stayed;
  expect(fetch).not.toHaveBeenCalled();

  const left = signOutByChoice();
  await answer('Abmelden');
  await left;
  // Runs `beforeLoad` again, which now redirects. A second question would find nobody to answer
  // it.
  await router.invalidate();
  expect(path()).toBe('/login');
});
