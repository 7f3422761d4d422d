import { useRouter } from '@tanstack/react-router';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import { ArrowLeft, ArrowRight } from 'lucide-react';
import type { ReactNode } from 'react';

import { useDesktopHistoryStore } from '@/stores/desktopHistory.store';

import { useHasLevelTwoSidebar } from '../sidebar/LevelTwoSidebarSlot';
import { AppTitleBarSidebarButton } from '../sidebar/sidebar-items';
import { AppTitleBarGroup, AppTitleBarPortal, AppTitleBarSearch } from '../title-bar-items';

/** What a browser has beside its address, for the title bar that the page draws itself. */
export function DesktopHistoryButtons() {
  const router = useRouter();
  const { canGoBack, canGoForward } = useDesktopHistoryStore();
  const hasSidebar = useHasLevelTwoSidebar();

  return (
    <AppTitleBarPortal>
      {hasSidebar && <AppTitleBarSidebarButton />}
      <AppTitleBarGroup>
        <DesktopHistoryButton label="Zurück" isEnabled={canGoBack} onClick={() => router.history.back()}>
          <ArrowLeft />
        </DesktopHistoryButton>
        <DesktopHistoryButton label="Vor" isEnabled={canGoForward} onClick={() => router.history.forward()}>
          <ArrowRight />
        </DesktopHistoryButton>
      </AppTitleBarGroup>
      <AppTitleBarSearch shortcut="⌘K" onClick={() => void router.navigate({ to: '/search' })} />
    </AppTitleBarPortal>
  );
}

type DesktopHistoryButtonProps = {
  children: ReactNode;
  isEnabled: boolean;
  label: string;
  onClick: () => void;
};

function DesktopHistoryButton({ children, isEnabled, label, onClick }: DesktopHistoryButtonProps) {
  return <TooltipIconButton icon={children} label={label} disabled={!isEnabled} onClick={onClick} />;
}
