/*
 * Checks that two mutations correct the cached data themselves as soon as they succeed, without
 * waiting for the refetch that follows. Each test seeds the shared queryClient, runs the hook
 * inside ApiProvider and reads the same key again.
 */
import { act, renderHook } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';

import { accountQueries, type UserDetails } from '@/lib/account/queries';
import { queryClient } from '@/lib/api';
import { ApiProvider } from '@/lib/api/ApiProvider';
import { stubBackend } from '@/lib/api/stubBackend.testing';

import { useMarkOnboardingMeetingWidgetAsSeen, useRegisterForWebinarMutation } from './mutations';
import { dashboardQueries } from './queries';

afterEach(() => vi.unstubAllGlobals());

test('whoever has a place in a webinar is offered none while the status is still being read again', async () => {
  stubBackend({});
  const { queryKey } = dashboardQueries.webinarStatus('klausur');
  // Starts from the opposite answer, so that the true below can only stem from a write after this
  // line.
  queryClient.setQueryData(queryKey, { isRegistered: false });
  const { result } = renderHook(() => useRegisterForWebinarMutation(), { wrapper: ApiProvider });
  const webinar = { webinarKey: 'klausur', meetingLink: '', confirmationTransactionalEmailId: '' };
  await act(() => result.current.mutateAsync(webinar));
  expect(queryClient.getQueryData(queryKey)).toEqual({ isRegistered: true });
});

test('an offer that was hidden for good is gone while the details are still being read again', async () => {
  stubBackend({});
  const { queryKey } = accountQueries.userDetails();
  // The two flags differ at the start, so the final comparison shows that the update turns one on
  // and leaves the other as it was.
  const hasSeenGrouped = { hasDismissedWalkthroughVideo: true, hasSeenOnboardingMeetingWidget: false };
  queryClient.setQueryData(queryKey, { email: 'lena@beispiel.de', hasSeenGrouped } as UserDetails);
  const { result } = renderHook(() => useMarkOnboardingMeetingWidgetAsSeen(), { wrapper: ApiProvider });
  await act(() => result.current.mutateAsync());
  // Compares the whole object: an update that replaced hasSeenGrouped or the details instead of
  // merging would lose a flag or the email.
  expect(queryClient.getQueryData(queryKey)).toEqual({
    email: 'lena@beispiel.de',
    hasSeenGrouped: { hasDismissedWalkthroughVideo: true, hasSeenOnboardingMeetingWidget: true },
  });
});
