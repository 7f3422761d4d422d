import { useUserDetails } from '@/hooks/useUserDetails';
import { isWalkthroughVideoOffered, useIsWalkthroughVideoVisible } from '@/lib/guidance/walkthroughVideo';
import { useIsSupportView } from '@/lib/support-view/supportView.store';

import { AppTour } from './AppTour';

/** The way through the program's sections: once by itself, and whenever somebody asks for it. */
export function AppTourRoot() {
  const { userDetails } = useUserDetails();
  const isVideoVisible = useIsWalkthroughVideoVisible();
  const isSupportView = useIsSupportView();
  if (!userDetails || isSupportView) return null;

  return (
    <AppTour
      userId={userDetails.id}
      hasSeenAppTour={userDetails.hasSeenAppTour !== false}
      isWelcomedByVideo={isVideoVisible || isWalkthroughVideoOffered(userDetails.registeredAt)}
    />
  );
}
