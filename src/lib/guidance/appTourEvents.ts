import { captureAnalyticsEvent } from '@/lib/analytics/analyticsClient';
import { trackProductEvent } from '@/lib/analytics/productAnalytics';

import { type AppTourLayout, getAppTourSteps } from './appTour';

/** Where somebody is in the tour. */
export type AppTourPosition = { index: number; layout: AppTourLayout; isReplay: boolean };

export function trackAppTourStep(position: AppTourPosition) {
  const { captured, isReplay, tracked } = describe(position);
  captureAnalyticsEvent('app_tour_step_viewed', captured);
  if (tracked) trackProductEvent({ eventName: 'app_tour_step_viewed', isReplay, ...tracked });
}

export function trackAppTourFinished(
  position: AppTourPosition,
  reason: 'completed' | 'dismissed' | 'left_home',
) {
  const { captured, isReplay, tracked } = describe(position);
  captureAnalyticsEvent('app_tour_finished', { ...captured, reason });
  if (tracked) trackProductEvent({ eventName: 'app_tour_finished', isReplay, reason, ...tracked });
}

export function trackAppTourPostponed(position: AppTourPosition, reason: 'later' | 'closed' | 'left_home') {
  const { captured, tracked } = describe(position);
  captureAnalyticsEvent('app_tour_postponed', { ...captured, reason });
  if (tracked) trackProductEvent({ eventName: 'app_tour_postponed', reason, ...tracked });
}

/** The analytics service and the platform write the same facts in their own ways. */
function describe({ index, isReplay, layout }: AppTourPosition) {
  const steps = getAppTourSteps(layout);
  const stepId = steps[index]?.id;
  const step = index + 1;
  const total = steps.length;
  return {
    isReplay,
    captured: { is_replay: isReplay, step, step_id: stepId, total },
    tracked: stepId && {
      layout: layout === 'phone' ? ('mobile' as const) : layout,
      step,
      stepId,
      total,
    },
  };
}
