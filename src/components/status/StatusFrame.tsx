import type { ReactNode } from 'react';

import { useIsInLevelTwoSidebarProvider } from '@/components/app-shell/sidebar/LevelTwoSidebarSlot';
import { StandaloneLayout } from '@/components/app-shell/standalone/StandaloneLayout';
import { StatusPanelFrame } from '@/components/app-shell/standalone/StatusPanel';

/** What stands around a status panel: a page of its own, unless the app's frame is there. */
export function StatusFrame({
  isStandalone = false,
  children,
}: {
  isStandalone?: boolean;
  children: ReactNode;
}) {
  const hasAppFrame = useIsInLevelTwoSidebarProvider();
  if (hasAppFrame && !isStandalone) return <StatusPanelFrame>{children}</StatusPanelFrame>;
  return (
    <StandaloneLayout width="medium" withConsentSettings={false}>
      {children}
    </StandaloneLayout>
  );
}
