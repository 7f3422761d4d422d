import { useRouter } from '@tanstack/react-router';
import { useEffect } from 'react';

import { getDesktopBridge } from '@/lib/desktop/bridge';
import { useDesktopHistoryStore } from '@/stores/desktopHistory.store';

/** Outlasts a reload, after which only the browser knows of the pages ahead. */
const MAX_INDEX_KEY = 'veltrana.desktop-menu.history-max-index';

/** Tells the menus and the title bar whether there is a page to go back or forward to. */
export function DesktopHistoryReporter() {
  const { history } = useRouter();

  useEffect(() => {
    const menu = getDesktopBridge()?.menu;
    if (!menu) return;

    let index = history.location.state.__TSR_index ?? 0;
    let maxIndex = Math.max(index, readStoredMaxIndex());
    const report = () => {
      sessionStorage.setItem(MAX_INDEX_KEY, String(maxIndex));
      const ways = { canGoBack: index > 0, canGoForward: index < maxIndex };
      menu.report({ type: 'history', ...ways });
      useDesktopHistoryStore.setState(ways);
    };

    report();
    return history.subscribe(({ action, location }) => {
      index = location.state.__TSR_index ?? 0;
      maxIndex = action.type === 'PUSH' ? index : Math.max(index, maxIndex);
      report();
    });
  }, [history]);
  return null;
}

function readStoredMaxIndex() {
  const stored = Number(sessionStorage.getItem(MAX_INDEX_KEY));
  return Number.isSafeInteger(stored) && stored > 0 ? stored : 0;
}
