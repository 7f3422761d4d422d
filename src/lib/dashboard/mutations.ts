/*
 * Defines the dashboard's mutations, each with its way of reporting and the queries to be read
 * again afterwards. Two of them also write the new state into the cache on success, which bridges
 * the time until the refetch has answered.
 */
import { showInUserDetails } from '@/lib/account/showInUserDetails';
import { api, queryClient } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';

import { dashboardQueries } from './queries';

/** The status of all webinars is asked for again. */
export const useRegisterForWebinarMutation = createMutation(api.webinar.register, {
  toast: { mode: 'silent' },
  // Writes to the key of the one webinar that was booked; the invalidation below uses the key
  // without a webinar.
  onSuccess: (_done, { webinarKey }) =>
    void queryClient.setQueryData(dashboardQueries.webinarStatus(webinarKey).queryKey, {
      isRegistered: true,
    }),
  invalidateQueries: [api.webinar.getStatus.queryKey()],
});

/** Remembers that a meeting is booked. Its caller shows it when the time has come. */
export const useSetSurveyInviteeUrl = createMutation(api.surveys.setSurveyInviteeUrl, {
  toast: { mode: 'silent' },
  invalidateQueries: [],
});

export const useMarkOnboardingMeetingWidgetAsSeen = createMutation(
  api.users.markOnboardingMeetingWidgetAsSeen,
  {
    toast: { mode: 'silent' },
    // The spread keeps the other flags in the group, which would otherwise be missing until the
    // details are read again.
    onSuccess: () =>
      showInUserDetails(({ hasSeenGrouped }) => ({
        hasSeenGrouped: { ...hasSeenGrouped, hasSeenOnboardingMeetingWidget: true },
      })),
    invalidateQueries: [api.users.getUserDetails.queryKey()],
  },
);

export const useDismissWalkthroughVideoMutation = createMutation(api.users.markWalkthroughVideoAsDismissed, {
  toast: { mode: 'error-only', errorTitle: 'Das Video konnte nicht ausgeblendet werden' },
  invalidateQueries: [api.users.getUserDetails.queryKey()],
});
