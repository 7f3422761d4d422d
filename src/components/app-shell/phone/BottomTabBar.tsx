// It has to see the first field get the focus, long before anybody asks it for something.
import '@veltrana/design-system/bottom-bar-hold';
import { Link } from '@tanstack/react-router';
import { Ellipsis } from 'lucide-react';
import { useState } from 'react';

import { usePathname } from '@/hooks/usePathname';
import { captureAnalyticsEvent } from '@/lib/analytics/analyticsClient';
import { APP_PATHS } from '@/lib/appPaths';
import { useFullscreenModeStore } from '@/stores/fullscreenMode.store';

import { AppTabBar, AppTabBarBadge, AppTabBarItem } from '../layout-kit/phone-bars';
import {
  CHANGELOG_RAIL_ENTRY,
  isNavPathActive,
  MAIN_NAV_ITEMS,
  MOBILE_TAB_BAR_ENTRIES,
  MORE_SHEET_ENTRIES,
} from '../nav/mainNav';
import { useShellCounts } from '../nav/useShellCounts';
import { MoreSheet } from './MoreSheet';

/**
 * Joined once, when the module loads, so an id without a rail entry fails at once and not on
 * somebody's tap. The tab's label is added beside the entry's own: 'home' is "Home" in the rail
 * and "Start" here.
 */
const MOBILE_TAB_BAR_ITEMS = MOBILE_TAB_BAR_ENTRIES.map(({ id, label: tabLabel }) => {
  const item = MAIN_NAV_ITEMS.find((entry) => entry.id === id);
  if (!item) throw new Error(`Nav item '${id}' not found`);
  return { ...item, tabLabel };
});

/** Pages that are reached by "Mehr". */
const MORE_TAB_PATHS = [
  ...MORE_SHEET_ENTRIES.map(({ to }) => to),
  CHANGELOG_RAIL_ENTRY.to,
  APP_PATHS.profile,
];

/**
 * The tabs, the sheet behind the last of them and the spacer below the page. The sheet's state is
 * the path it was opened on, not a boolean, so a change of path closes it without an effect.
 */
export function BottomTabBar() {
  const isFullscreenMode = useFullscreenModeStore((mode) => mode.isFullscreenMode);
  const pathname = usePathname();
  const [moreOpenOn, setMoreOpenOn] = useState<string>();
  // Opened on `/forum`, the state holds `/forum`. Once the path is `/dashboard` the two differ,
  // and the sheet counts as closed in that very render.
  const isMoreOpen = moreOpenOn === pathname;
  // Were the old path kept, a return to it would open the sheet again. Setting state while
  // rendering doesn't loop here, as the condition is false once the state is undefined.
  if (moreOpenOn && !isMoreOpen) setMoreOpenOn(undefined); // the way back has left it behind
  const { newChangelogPostsCount, unreadNotificationsCount } = useShellCounts();
  // Has to stand below the hooks, which React needs in the same order on each render. Sheet and
  // spacer disappear together with the bar.
  if (isFullscreenMode) return null;

  // Storing the current path is what makes `isMoreOpen` true. The other tabs then give up their
  // mark, so that "Mehr" alone looks active while its sheet is open.
  function openMore() {
    captureAnalyticsEvent('bottom_nav_click_more');
    setMoreOpenOn(pathname);
  }

  return (
    <>
      <AppTabBar aria-label="Hauptnavigation" data-app-bottom-bar="">
        {MOBILE_TAB_BAR_ITEMS.map(({ id, to, Icon, tabLabel, posthogIdentifier }) => (
          <AppTabBarItem key={id} asChild isActive={!isMoreOpen && isNavPathActive(pathname, to)}>
            <Link
              to={to}
              data-tour={id}
              onClick={() => captureAnalyticsEvent(`bottom_nav_click_${posthogIdentifier}`)}
            >
              <Icon />
              <span>{tabLabel}</span>
            </Link>
          </AppTabBarItem>
        ))}
        <AppTabBarItem
          asChild
          isActive={isMoreOpen || MORE_TAB_PATHS.some((path) => isNavPathActive(pathname, path))}
        >
          <button
            type="button"
            data-tour="more"
            aria-haspopup="dialog"
            aria-expanded={isMoreOpen}
            aria-label={unreadNotificationsCount > 0 ? 'Mehr (neue Benachrichtigungen)' : 'Mehr'}
            onClick={openMore}
          >
            <Ellipsis />
            <span>Mehr</span>
            {unreadNotificationsCount + newChangelogPostsCount > 0 && <AppTabBarBadge />}
          </button>
        </AppTabBarItem>
      </AppTabBar>
      <MoreSheet open={isMoreOpen} onOpenChange={() => setMoreOpenOn(undefined)} />
      {/* Lets the end of the page scroll clear of the bar. */}
      <div className="h-[calc(4rem+var(--app-safe-area-bottom))] shrink-0 print:hidden" />
    </>
  );
}
