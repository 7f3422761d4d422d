import { useRouter } from '@tanstack/react-router';
import { useEffect } from 'react';

import { captureAnalyticsEvent } from '@/lib/analytics/analyticsClient';
import { signOutByChoice } from '@/lib/auth/performSignOut';
import { getDesktopBridge } from '@/lib/desktop/bridge';
import type { DesktopMenuSource } from '@/lib/desktop/channels';
import { getDesktopMenuCommandId } from '@/lib/desktop/contract';
import { createDesktopMenuCommandRunner } from '@/lib/desktop/menuCommandRunner';
import { dayRoute } from '@/lib/planner/paths';
import { readPlanToday } from '@/lib/planner/today';
import { openFindInPage, stepFindInPage } from '@/stores/findInPage.store';
import { openSetEditorIfClosed } from '@/stores/flashcards/flashcardsSetEditor.store';
import { requestMenuIntent } from '@/stores/menuIntent.store';

import { isModalDialogOpen } from './isModalDialogOpen';
import { toggleRegisteredSidebar } from './sidebarToggle';

/** Does what the program's menus, the dock and swipes ask of the page. */
export function DesktopMenuCommandHandler() {
  const router = useRouter();

  useEffect(() => {
    const menu = getDesktopBridge()?.menu;
    if (!menu) return;

    const getPath = () => router.state.location.pathname;
    const runCommand = createDesktopMenuCommandRunner({
      goTo(location) {
        leaveFrame();
        return router.navigate(location);
      },
      // Not the web view's own history: it passes over pages that were opened without a click inside of them.
      historyBack: () => router.history.canGoBack() && router.history.back(),
      historyForward: () => router.history.forward(),
      isModalDialogOpen,
      lernplanerToday: () => dayRoute(readPlanToday()),
      openFind: () => openFindInPage(getPath()),
      stepFind: (step) => stepFindInPage(getPath(), step),
      openFlashcardSetEditor: openSetEditorIfClosed,
      requestIntent: requestMenuIntent,
      signOut: () => signOutByChoice().catch(() => {}), // it has told the user
      toggleSidebar: toggleRegisteredSidebar,
    });

    // A command is handed out once: whoever gets it runs it, even if this effect has ended meanwhile.
    const takeCommand = async () => {
      const invocation = await menu.consumePendingCommand();
      if (!invocation) return;
      const { command, source } = invocation;
      countClick(getDesktopMenuCommandId(command), source);
      await runCommand(command);
    };

    void takeCommand(); // the click may have opened the window
    return menu.onEvent((event) => {
      if (event.type === 'command-pending') void takeCommand();
      else countClick(event.action, event.source);
    });
  }, [router]);
  return null;
}

/** Whoever jumps to another page goes on there, not at the button of the frame around it where they stood. */
function leaveFrame() {
  const { activeElement } = document;
  if (activeElement instanceof HTMLElement && !activeElement.closest('main')) activeElement.blur();
}

function countClick(item: string, source: DesktopMenuSource) {
  captureAnalyticsEvent('desktop_menu_click', { item, source });
}
