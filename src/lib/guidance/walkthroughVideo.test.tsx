/*
 * Tests who sees the walkthrough video and how postponing, hiding and forcing it change that. The
 * user is put straight into the query cache, because the stubbed fetch never answers. The video's
 * state outlives a single render, so user data and localStorage are cleared after each test.
 */
import { act, renderHook } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';

import type { UserDetails } from '@/lib/account/queries';
import { api, queryClient } from '@/lib/api';
import { ApiProvider } from '@/lib/api/ApiProvider';
import { clearUserData } from '@/lib/userData';

import {
  forceWalkthroughVideoVisible,
  hideWalkthroughVideo,
  isWalkthroughVideoOffered,
  setWalkthroughVideoPostponed,
  useIsWalkthroughVideoVisible,
} from './walkthroughVideo';

// Hoisted above the imports, so modules that read the environment while loading find these values.
// 'development' also lets readWish heed the forced flag.
vi.hoisted(() => vi.stubEnv('NEXT_PUBLIC_SHARED_DEPLOYMENT_ENVIRONMENT', 'development'));
vi.hoisted(() => vi.stubEnv('NEXT_PUBLIC_WEBAPP_COOKIE_DOMAIN', 'beispiel.de'));
vi.stubGlobal('fetch', () => new Promise(() => {}));
afterEach(() => {
  clearUserData(queryClient);
  localStorage.clear();
});

const FIRST_DAY = new Date('2026-10-31T23:00:00Z');

test('the video is for those who register from its first day on', () => {
  // The bound is inclusive: one millisecond earlier is too early, and an unknown date gets no
  // offer.
  expect([FIRST_DAY, new Date(+FIRST_DAY - 1), undefined].map(isWalkthroughVideoOffered)).toEqual([
    true,
    false,
    false,
  ]);
});

function show(registeredAt: Date, hasDismissedWalkthroughVideo = false) {
  const { result } = renderHook(useIsWalkthroughVideoVisible, {
    wrapper: ApiProvider,
  });
  expect(result.current).toBe(false); // not known yet who it is
  const user = { registeredAt, hasSeenGrouped: { hasDismissedWalkthroughVideo } };
  act(() => void queryClient.setQueryData(api.users.getUserDetails.queryKey(), user as UserDetails));
  return result;
}

test('a newcomer puts it off, takes it back and sends it away', async () => {
  const isVisible = show(FIRST_DAY);
  // The query tells its observers of new data with a delay, hence the waiting; the video's own
  // listeners are called synchronously, so later checks follow directly.
  await vi.waitFor(() => expect(isVisible.current).toBe(true));
  act(() => setWalkthroughVideoPostponed(true));
  expect(isVisible.current).toBe(false);
  act(() => setWalkthroughVideoPostponed(false));
  expect(isVisible.current).toBe(true);
  act(hideWalkthroughVideo);
  expect(isVisible.current).toBe(false);
});

test('who signs in next is welcomed, whatever the last one did', async () => {
  setWalkthroughVideoPostponed(true);
  hideWalkthroughVideo();
  // Has to undo both the postponement in storage and the module's isHidden flag, as either alone
  // would keep the video away.
  clearUserData(queryClient);
  const isVisible = show(FIRST_DAY);
  await vi.waitFor(() => expect(isVisible.current).toBe(true));
});

test('developers bring it back, even for those who were never offered it', async () => {
  // Registered too early and already dismissed: only the forced flag can show the video here.
  const isVisible = show(new Date('2020-01-01'), true);
  act(hideWalkthroughVideo);
  act(forceWalkthroughVideoVisible);
  await vi.waitFor(() => expect(isVisible.current).toBe(true));
  // readWish looks at the postponement first, so it wins over the forced flag.
  act(() => setWalkthroughVideoPostponed(true));
  expect(isVisible.current).toBe(false);
});
