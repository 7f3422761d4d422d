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

  // However long the answer is: it scrolls within the card, above the buttons.
  return (
    <SidebarInset className="h-[calc(100svh-var(--app-title-bar-height,0px))] flex-none">
      {children}
    </SidebarInset>
  );
}
