import { useRouter } from '@tanstack/react-router';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import { ArrowLeft, ArrowRight } from 'lucide-react';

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
        <TooltipIconButton
          icon={<ArrowLeft />}
          label="Zurück"
          disabled={!canGoBack}
          onClick={() => router.history.back()}
        />
        <TooltipIconButton
          icon={<ArrowRight />}
          label="Vor"
          disabled={!canGoForward}
          onClick={() => router.history.forward()}
        />
      </AppTitleBarGroup>
      <AppTitleBarSearch shortcut="⌘K" onClick={() => void router.navigate({ to: '/search' })} />
    </AppTitleBarPortal>
  );
}
