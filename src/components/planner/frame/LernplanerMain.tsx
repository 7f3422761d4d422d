import type { ReactNode } from 'react';

import { AppShellPage, type AppShellPageWidth } from '@/components/app-shell/app-shell';

import { LERNPLANER_MAIN_ID } from './focusReturn';
import { LernplanerMobileNav } from './LernplanerMobileNav';

type LernplanerMainProps = {
  /** Where there is no sidebar, the way to the other sections. */
  sectionNav?: boolean;
  width?: AppShellPageWidth;
  children: ReactNode;
};

/** Around every planner page. It takes the focus when what had it has left the page. */
export function LernplanerMain({ sectionNav = true, width, children }: LernplanerMainProps) {
  return (
    <AppShellPage id={LERNPLANER_MAIN_ID} tabIndex={-1} width={width} style={FOCUS_RING}>
      {sectionNav && <LernplanerMobileNav />}
      {children}
    </AppShellPage>
  );
}

// Inside the region's edges, which are those of the window.
const FOCUS_RING = { outlineColor: 'var(--color-ring)', outlineOffset: -3 };
