import { useRouter } from '@tanstack/react-router';
import { useEffect, useEffectEvent } from 'react';

import { useIsMobile } from '@/hooks/use-mobile';
import { usePathname } from '@/hooks/usePathname';
import { APP_PATHS } from '@/lib/appPaths';
import { isAppTourHomePath, mapAppTourStepIndex } from '@/lib/guidance/appTour';
import { trackAppTourFinished, trackAppTourPostponed } from '@/lib/guidance/appTourEvents';
import {
  handleAppTourLeftHome,
  isAppTourRunning,
  registerAppTourStartPreparer,
  useAppTourStore,
} from '@/stores/appTour.store';

import { AppTourAutoStart, type AppTourAutoStartProps } from './AppTourAutoStart';
import { AppTourStepController } from './AppTourStepController';

export function AppTour(props: AppTourAutoStartProps) {
  const { userId } = props;
  const router = useRouter();
  const layout = useIsMobile() ? 'phone' : 'desktop';
  const isOnHome = isAppTourHomePath(usePathname());
  const { isReplay, stepIndex, stepLayout } = useAppTourStore();

  useEffect(() => {
    async function goHome() {
      const isHome = () => isAppTourHomePath(router.state.location.pathname);
      if (!isHome()) await router.navigate({ to: APP_PATHS.dashboard });
      return isHome();
    }
    if (isAppTourRunning()) void goHome(); // somebody asked for it before this was there
    return registerAppTourStartPreparer(goHome);
  }, [router]);

  const noteNavigation = useEffectEvent((pathname: string) => {
    const left = handleAppTourLeftHome(pathname, userId);
    if (!left) return;
    const index = mapAppTourStepIndex(left.stepIndex, left.stepLayout, layout);
    const track = left.isReplay ? trackAppTourFinished : trackAppTourPostponed;
    track({ index, layout, isReplay: left.isReplay }, 'left_home');
  });
  useEffect(
    () => router.subscribe('onBeforeLoad', ({ toLocation }) => noteNavigation(toLocation.pathname)),
    [router],
  );

  return (
    <>
      <AppTourAutoStart {...props} />
      {stepIndex !== null && isOnHome && (
        <AppTourStepController
          userId={userId}
          index={mapAppTourStepIndex(stepIndex, stepLayout, layout)}
          isReplay={isReplay}
          layout={layout}
        />
      )}
    </>
  );
}
