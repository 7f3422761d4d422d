/*
 * Checks when `useNavigateFrom` leads people on and when it leaves them where they are. Each case
 * starts at question 7, moves to `there`, then calls the hook's function as a late answer would,
 * with `gone` as the page to leave and the forum as the next. The router's latest location tells
 * where that ended.
 */
import {
  createMemoryHistory,
  createRootRoute,
  createRoute,
  createRouter,
  type NavigateOptions,
  RouterProvider,
} from '@tanstack/react-router';
import { act, render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { useNavigateFrom } from './useNavigateFrom';

const question = { to: '/forum/$questionId', params: { questionId: '7' } } as const;
const folder = (collectionId: string) =>
  ({ to: '/personal-space', search: { view: { type: 'collection', collectionId } } }) as const;
/**
 * The router parses `view` from JSON into an object again, and the extra `sort` shows that only
 * what the page names is compared.
 */
const atFolder = (id: string) => `/personal-space?sort=name&view=${JSON.stringify(folder(id).search.view)}`;

// '/forum/7/verlauf/' starts with '/forum/7/' but '/forum/71/' doesn't: the closing slash tells
// them apart.
test.each<[string, string, NavigateOptions, string]>([
  ['whoever is still there goes on', '/forum/7', question, '/forum'],
  ['so does who is on a page below', '/forum/7/verlauf', question, '/forum'],
  ['another question stays open', '/forum/71', question, '/forum/71'],
  ['another page does', '/langsam', question, '/langsam'],
  ['a folder is known by its view', atFolder('7'), folder('7'), '/forum'],
  ['another folder stays open', atFolder('8'), folder('7'), '/personal-space'],
])('after a late answer %s', async (_rule, there, gone, expected) => {
  let navigateFrom!: ReturnType<typeof useNavigateFrom>;
  function Page() {
    navigateFrom = useNavigateFrom();
    return null;
  }
  const root = createRootRoute({ component: Page });
  const paths = [
    '/',
    '/forum',
    '/forum/$questionId',
    '/forum/$questionId/verlauf',
    '/personal-space',
    '/langsam',
  ];
  const router = createRouter({
    routeTree: root.addChildren(
      paths.map((path) =>
        createRoute({
          getParentRoute: () => root,
          path,
          // Its answer never comes: people are on their way there.
          loader: () => path === '/langsam' && new Promise(() => {}),
        }),
      ),
    ),
    history: createMemoryHistory({ initialEntries: ['/forum/7'] }),
  });
  render(<RouterProvider router={router as never} />);
  await vi.waitFor(() => expect(navigateFrom).toBeDefined());

  await act(async () => {
    // The page's loading isn't awaited, as the loader of '/langsam' never ends; its address is the
    // latest location all the same.
    router.history.push(there);
    await Promise.resolve();
    await navigateFrom(gone as never, { to: '/forum' });
  });
  expect(router.latestLocation.pathname).toBe(expected);
});
