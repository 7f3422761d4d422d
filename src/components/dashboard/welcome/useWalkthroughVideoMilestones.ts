import { useEffect, useState } from 'react';

import { captureAnalyticsEvent } from '@/lib/analytics/analyticsClient';
import { trackProductEvent } from '@/lib/analytics/productAnalytics';

import { createMilestones, type VideoMilestone } from './videoMilestones';

/** Tells how far the welcome video is watched. Its own events go to the player. */
export function useWalkthroughVideoMilestones() {
  useEffect(() => trackMilestone('shown'), []);

  const [milestones] = useState(() =>
    createMilestones((milestone) => {
      trackMilestone(milestone);
      captureAnalyticsEvent('walkthrough_video_milestone', { milestone });
    }),
  );
  return milestones;
}

function trackMilestone(milestone: VideoMilestone | 'shown') {
  trackProductEvent({ eventName: 'video_milestone_reached', milestone, video: 'walkthrough' });
}
