import { useEffect } from 'react';

import { usePathname } from '@/hooks/usePathname';
import { isAppTourHomePath, shouldAutoStartAppTour } from '@/lib/guidance/appTour';
import { useIsSupportView } from '@/lib/support-view/supportView.store';
import { beginFirstAppTour, isAppTourPostponed, useAppTourStore } from '@/stores/appTour.store';
import { deliverAttention, useAttentionGrant } from '@/stores/attentionArbiter.store';
import { getFirstStepsPanelActions } from '@/stores/firstStepsPanel.store';
import { useFullscreenModeStore } from '@/stores/fullscreenMode.store';

export type AppTourAutoStartProps = { userId: string; hasSeenAppTour: boolean; isWelcomedByVideo: boolean };

/** Begins the first run when nothing else wants to be noticed. */
export function AppTourAutoStart({ hasSeenAppTour, isWelcomedByVideo, userId }: AppTourAutoStartProps) {
  const isWanted = shouldAutoStartAppTour({
    isOnHome: isAppTourHomePath(usePathname()),
    hasSeenAppTour,
    hasStarted: useAppTourStore(({ hasStarted }) => hasStarted),
    isPostponed: isAppTourPostponed(userId),
    isBlocked: useFullscreenModeStore(({ isFullscreenMode }) => isFullscreenMode),
    isSupportView: useIsSupportView(),
    isWelcomedByVideo,
  });
  const isGranted = useAttentionGrant('app-tour', isWanted);

  useEffect(() => {
    if (isGranted && deliverAttention('app-tour'))
      beginFirstAppTour(getFirstStepsPanelActions().autoStartTour);
  }, [isGranted]);

  return null;
}
