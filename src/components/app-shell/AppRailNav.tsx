/*
 * Draws the navigation column and fits it to the room there is. The layout hook gives a stage and
 * a number of visible entries. The stage decides on the list, the labels, the logo and the
 * footer's contents; the number cuts the list in two, the first part for the rail and the rest for
 * a menu. Count, active mark and click handler of an entry come from one function, so that both
 * parts treat it alike.
 */
import { Link } from '@tanstack/react-router';

import { usePathname } from '@/hooks/usePathname';

import { AppRail, AppRailFooter, AppRailLogo, AppRailMenu } from './app-shell';
import { AppRailNavItem } from './AppRailNavItem';
import { captureRailClick } from './captureRailClick';
import {
  CHANGELOG_RAIL_ENTRY,
  isNavPathActive,
  MAIN_NAV_ITEMS,
  type MainNavItem,
  NOTIFICATIONS_RAIL_ENTRY,
  SECONDARY_NAV_ITEMS,
} from './mainNav';
import { AppRailBadge, useAppRailLayout } from './rail-items';
import { AppRailDropdownBadge, AppRailDropdownItem, AppRailMore } from './rail-menus';
import { RailUserMenu } from './RailUserMenu';
import { formatBadgeCount, useShellCounts } from './shellCounts';
import { VeltranaLogo } from './VeltranaLogo';

/** In a low window the changelog joins the menu, and the notifications move into the user's. */
const COMPACT_RAIL_ENTRIES = [...MAIN_NAV_ITEMS, CHANGELOG_RAIL_ENTRY];

/** The main navigation beside the page. */
export function AppRailNav() {
  const pathname = usePathname();
  const { newChangelogPostsCount, unreadNotificationsCount } = useShellCounts();
  const { ref, stage, visibleCount } = useAppRailLayout(MAIN_NAV_ITEMS.length, 1);
  const withLabels = stage === 'full' || stage === 'labels';
  // In this stage the footer leaves out the secondary entries, and the user menu is told to take
  // the notifications.
  const isCompact = stage === 'compact';
  // This list is cut at visibleCount: of six entries and a count of four, the first four stand in
  // the rail and the last two go to the overflow menu.
  const entries = isCompact ? COMPACT_RAIL_ENTRIES : MAIN_NAV_ITEMS;

  const stateOf = (item: MainNavItem) => ({
    count: countOf(item),
    isActive: isNavPathActive(pathname, item.to),
    onClick: () => captureRailClick(item),
  });
  // Goes by the id: only two entries can carry a number, and the others get 0, which adds nothing
  // to the sum in the overflow menu.
  const countOf = ({ id }: MainNavItem) => {
    if (id === NOTIFICATIONS_RAIL_ENTRY.id) return unreadNotificationsCount;
    return id === CHANGELOG_RAIL_ENTRY.id ? newChangelogPostsCount : 0;
  };

  return (
    <AppRail id="app-rail" ref={ref} className="max-lg:hidden">
      {stage === 'full' && (
        <AppRailLogo asChild>
          <Link to="/dashboard" aria-label="Zum Dashboard">
            <VeltranaLogo />
          </Link>
        </AppRailLogo>
      )}
      <AppRailMenu>
        {entries.slice(0, visibleCount).map((item) => (
          <li key={item.id}>
            <AppRailNavItem item={item} withLabel={withLabels} {...stateOf(item)} />
          </li>
        ))}
        <OverflowEntries items={entries.slice(visibleCount)} stateOf={stateOf} />
      </AppRailMenu>
      <AppRailFooter>
        {!isCompact &&
          SECONDARY_NAV_ITEMS.map((item) => (
            <AppRailNavItem key={item.id} item={item} withLabel={false} {...stateOf(item)} />
          ))}
        <RailUserMenu withNotifications={isCompact} />
      </AppRailFooter>
    </AppRail>
  );
}

type EntryState = { count: number; isActive: boolean; onClick: () => void };

/** The entries that the rail has no room for. */
function OverflowEntries({
  items,
  stateOf,
}: {
  items: readonly MainNavItem[];
  stateOf: (item: MainNavItem) => EntryState;
}) {
  // When everything fits, the slice is empty, and no menu button appears.
  if (items.length === 0) return null;
  const states = items.map(stateOf);
  // Counts of 3, 0 and 2 add up to 5, so news in hidden entries shows before the menu is opened. A
  // sum of 0 draws no badge.
  const total = states.reduce((sum, { count }) => sum + count, 0);

  return (
    <AppRailMore
      isActive={states.some(({ isActive }) => isActive)}
      badge={
        total > 0 && (
          <AppRailBadge aria-hidden data-testid="sidebar-badge-more">
            {formatBadgeCount(total)}
          </AppRailBadge>
        )
      }
    >
      {items.map((item) => {
        // The count is taken out because the rest is spread onto the item as props; it shows as a
        // badge inside the link instead.
        const { count, ...state } = stateOf(item);
        return (
          <AppRailDropdownItem key={item.id} asChild opensSidebar={item.hasSidebar} {...state}>
            <Link to={item.to}>
              <item.Icon />
              {item.title}
              {count > 0 && <AppRailDropdownBadge>{formatBadgeCount(count)}</AppRailDropdownBadge>}
            </Link>
          </AppRailDropdownItem>
        );
      })}
    </AppRailMore>
  );
}
