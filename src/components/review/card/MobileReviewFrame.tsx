import { SidebarInset } from '@veltrana/design-system/sidebar';
import { type ReactNode, useLayoutEffect } from 'react';

import { subscribeColorScheme, useFullscreenModeStore } from '@/stores/fullscreenMode.store';

/** Gives a card the whole phone display, with the status bar in the page's colour. */
export function MobileReviewFrame({ children }: { children: ReactNode }) {
  useLayoutEffect(() => {
    const { setFullscreenMode } = useFullscreenModeStore.getState();
    const leave = () => setFullscreenMode(false);
    const enter = () =>
      setFullscreenMode(
        true,
        getComputedStyle(document.documentElement).getPropertyValue('--c-bg-page').trim(),
      );

    enter();
    const unsubscribe = subscribeColorScheme(() => {
      leave();
      enter();
    });
    return () => {
      unsubscribe();
      leave();
    };
  }, []);

  return <SidebarInset className="h-svh">{children}</SidebarInset>;
}
