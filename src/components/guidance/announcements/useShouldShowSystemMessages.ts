import { useQuery } from '@tanstack/react-query';

import { usePathname } from '@/hooks/usePathname';
import { useUserDetails } from '@/hooks/useUserDetails';
import { APP_PATHS } from '@/lib/appPaths';
import { guidanceQueries } from '@/lib/guidance/queries';
import { useIsSupportView } from '@/lib/support-view/supportView.store';

const SETTLED_IN_AFTER_SECONDS = 300;

/** News can wait until somebody has found their way around, and is not in the middle of something. */
export function useShouldShowSystemMessages() {
  const { userDetails } = useUserDetails();
  const isSupportView = useIsSupportView();
  const { data: usageSeconds } = useQuery({
    ...guidanceQueries.totalUsageTime(SETTLED_IN_AFTER_SECONDS),
    enabled: userDetails !== undefined && !isSupportView,
  });
  const isOnDashboard = usePathname().replace(/\/$/, '') === APP_PATHS.dashboard;
  return isOnDashboard && usageSeconds !== undefined && usageSeconds >= SETTLED_IN_AFTER_SECONDS;
}
