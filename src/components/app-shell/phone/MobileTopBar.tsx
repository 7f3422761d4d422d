/*
 * Draws the bar at the top of a phone's page: a back button if there is a way back, the logo, and
 * links to the search and the notifications. The bar is fixed and takes no room in the page, so a
 * spacer of its height follows it, and both are gone in fullscreen mode. The two links share one
 * component, which compares the path with its own target to mark itself as open.
 */
import { Link } from '@tanstack/react-router';
import { ArrowLeft, Bell, type LucideIcon, Search } from 'lucide-react';

import { usePathname } from '@/hooks/usePathname';
import { useFullscreenModeStore } from '@/stores/fullscreenMode.store';
import { formatBadgeCount } from '@/utils/formatBadgeCount';

import {
  AppTabBarBadge,
  AppTopBar,
  AppTopBarAction,
  AppTopBarActions,
  AppTopBarLogo,
} from '../layout-kit/phone-bars';
import { isNavPathActive } from '../nav/mainNav';
import { useShellCounts } from '../nav/useShellCounts';
import { VeltranaLogo } from '../VeltranaLogo';
import { useMobileBack } from './useMobileBack';

export function MobileTopBar() {
  const isFullscreenMode = useFullscreenModeStore((mode) => mode.isFullscreenMode);
  const { unreadNotificationsCount } = useShellCounts();
  const { canGoBack, goBack } = useMobileBack();
  // Comes after the hooks, so that switching fullscreen mode doesn't change how many of them run.
  if (isFullscreenMode) return null;

  // With a back button the left padding falls from 1rem to 0.25rem, because the button brings
  // space of its own: 2.75rem wide around a 1.5rem icon leaves 0.625rem on each side. The arrow
  // thus begins at 0.875rem, close to where the logo stands without it.
  return (
    <>
      <AppTopBar className={canGoBack ? 'pl-[calc(0.25rem+env(safe-area-inset-left,0px))]' : undefined}>
        <div className="flex items-center">
          {canGoBack && (
            <AppTopBarAction asChild>
              <button type="button" aria-label="Zurück" onClick={goBack}>
                <ArrowLeft />
              </button>
            </AppTopBarAction>
          )}
          <AppTopBarLogo asChild>
            <Link to="/dashboard" aria-label="Zum Dashboard">
              <VeltranaLogo withTitle svgProps={{ className: 'h-5 w-auto' }} />
            </Link>
          </AppTopBarLogo>
        </div>
        <AppTopBarActions>
          <MobileTopBarAction to="/search" label="Suche" Icon={Search} tourAnchor="search" />
          <MobileTopBarAction
            to="/notifications"
            label="Benachrichtigungen"
            Icon={Bell}
            badgeCount={unreadNotificationsCount}
          />
        </AppTopBarActions>
      </AppTopBar>
      <div className="h-(--app-top-bar-height) shrink-0" />
    </>
  );
}

type MobileTopBarActionProps = {
  to: string;
  label: string;
  Icon: LucideIcon;
  /**
   * Left out or 0, it gives neither a badge nor an addition to the spoken label.
   */
  badgeCount?: number;
  tourAnchor?: string;
};

/**
 * The `aria-label` replaces the link's content for screen readers, so the count has to be repeated
 * in it: 3 gives "Benachrichtigungen (3 ungelesen)". The label takes the plain number, the badge
 * the formatted one.
 */
function MobileTopBarAction({ to, label, Icon, badgeCount = 0, tourAnchor }: MobileTopBarActionProps) {
  return (
    <AppTopBarAction asChild isActive={isNavPathActive(usePathname(), to)}>
      <Link
        to={to}
        data-tour={tourAnchor}
        aria-label={badgeCount > 0 ? `${label} (${badgeCount} ungelesen)` : label}
      >
        <Icon />
        {badgeCount > 0 && <AppTabBarBadge>{formatBadgeCount(badgeCount)}</AppTabBarBadge>}
      </Link>
    </AppTopBarAction>
  );
}
