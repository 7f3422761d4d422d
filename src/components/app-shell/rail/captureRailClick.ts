/*
 * Reports a click on an entry: the identifier "home" is sent as "sidebar_click_home".
 */
import { captureAnalyticsEvent } from '@/lib/analytics/analyticsClient';

import type { MainNavItem } from '../nav/mainNav';

export function captureRailClick({ posthogIdentifier }: MainNavItem) {
  captureAnalyticsEvent(`sidebar_click_${posthogIdentifier}`);
}
