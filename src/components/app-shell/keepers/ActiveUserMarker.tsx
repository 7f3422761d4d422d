/*
 * Polls the total usage time of a user who isn't marked yet and asks for the mark once it exceeds
 * the threshold. The effect and the mutation's callbacks share `progress`, which lets one request
 * run at a time. A failure or a refusal sets it back, so the next poll answer leads to another
 * attempt.
 */
import { useQuery } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useRef } from 'react';

import { useUserDetails } from '@/hooks/useUserDetails';
import { api } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';
import { environment } from '@/lib/environment';
import { activationMilestoneEventKey, sendTagManagerEventOnce } from '@/lib/tagManager';

const ACTIVE_AFTER_SECONDS = environment.NEXT_PUBLIC_WEBAPP_MARK_USER_AS_ACTIVE_THRESHOLD_IN_MINUTES * 60;
const USAGE_POLL_MS = 60_000;

/** Has the platform mark somebody as an active user, once they have spent enough time here. */
export function ActiveUserMarker() {
  const { userDetails } = useUserDetails();
  const isUnmarked = userDetails?.wasMarkedAsActive === false;
  // Every answer counts, also one with the same number: it is the next chance after a failed attempt.
  const { data: usageSeconds, dataUpdatedAt } = useQuery(
    api.userActivity.getTotalUsageTime.queryOptions(undefined, {
      enabled: isUnmarked,
      refetchInterval: USAGE_POLL_MS,
    }),
  );
  const progress = useRef<'unmarked' | 'marking' | 'marked'>('unmarked');
  const { mutate: markUserAsActive } = useMarkUserAsActive({
    onError: () => void (progress.current = 'unmarked'),
    onSuccess({ status }) {
      // The request can succeed without marking anybody: the platform's own count decides, and
      // `belowThreshold` leaves the way open for the next poll.
      progress.current = status === 'belowThreshold' ? 'unmarked' : 'marked';
      if (status === 'belowThreshold' || !userDetails) return;
      sendTagManagerEventOnce(
        { name: 'user_is_active' },
        { userDataType: 'dbUser', ...userDetails },
        activationMilestoneEventKey(userDetails.id),
      );
    },
  });

  const mark = useEffectEvent(() => {
    if (progress.current !== 'unmarked') return;
    progress.current = 'marking';
    markUserAsActive();
  });
  // Strictly more is needed: with a threshold of 5 minutes, 300 seconds don't suffice and 301 do.
  useEffect(() => {
    if (isUnmarked && usageSeconds !== undefined && usageSeconds > ACTIVE_AFTER_SECONDS) mark();
  }, [isUnmarked, usageSeconds, dataUpdatedAt]);

  return null;
}

export const useMarkUserAsActive = createMutation(api.users.markUserAsActive, {
  toast: { mode: 'silent' },
});
