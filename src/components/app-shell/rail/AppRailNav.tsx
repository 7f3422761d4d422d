/*
 * Draws the rail: the entries that fit, a "Mehr" menu for those that don't, and a footer with the
 * secondary entries and the user menu. The layout hook measures the rail and returns a stage and a
 * count; the stage picks the entry list and decides on logo and labels, and the count cuts that
 * list in two. Both halves go through the same mapping, so an entry keeps its count and active
 * state when it moves into the menu.
 */
import { Link } from '@tanstack/react-router';

import { usePathname } from '@/hooks/usePathname';
import { formatBadgeCount } from '@/utils/formatBadgeCount';

import { AppRail, AppRailFooter, AppRailLogo, AppRailMenu } from '../app-shell';
import {
  CHANGELOG_RAIL_ENTRY,
  isNavPathActive,
  MAIN_NAV_ITEMS,
  type MainNavItem,
  NOTIFICATIONS_RAIL_ENTRY,
  SECONDARY_NAV_ITEMS,
} from '../nav/mainNav';
import { useShellCounts } from '../nav/useShellCounts';
import { VeltranaLogo } from '../VeltranaLogo';
import { AppRailNavItem, type RailEntry } from './AppRailNavItem';
import { captureRailClick } from './captureRailClick';
import { AppRailBadge } from './rail-items';
import { AppRailDropdownBadge, AppRailDropdownItem, AppRailMore } from './rail-menus';
import { RailUserMenu } from './RailUserMenu';
import { useAppRailLayout } from './useAppRailLayout';

/** In a low window the changelog joins the menu, and the notifications move into the user's. */
const COMPACT_RAIL_ENTRIES = [...MAIN_NAV_ITEMS, CHANGELOG_RAIL_ENTRY];

export function AppRailNav() {
  const pathname = usePathname();
  const { newChangelogPostsCount, unreadNotificationsCount } = useShellCounts();
  // The 1 stands for the single entry that COMPACT_RAIL_ENTRIES has beyond the main ones. The two
  // must change together, or the compact stage works out its visible count for a list of another
  // length.
  const { ref, stage, visibleCount } = useAppRailLayout(MAIN_NAV_ITEMS.length, 1);
  const withLabels = stage === 'full' || stage === 'labels';
  const isCompact = stage === 'compact';
  // Outside the compact stage visibleCount equals the number of main entries, so nothing
  // overflows. With eight main entries and a compact count of 7, the list has nine: seven stay in
  // the rail and two go into "Mehr".
  const entries = isCompact ? COMPACT_RAIL_ENTRIES : MAIN_NAV_ITEMS;

  // Keyed by entry id, so an entry finds its count in whichever list it appears; an id that is
  // missing here, or a count still undefined, becomes 0 in describe.
  const counts: Record<string, number | undefined> = {
    [NOTIFICATIONS_RAIL_ENTRY.id]: unreadNotificationsCount,
    [CHANGELOG_RAIL_ENTRY.id]: newChangelogPostsCount,
  };
  const describe = (item: MainNavItem): RailEntry => ({
    item,
    count: counts[item.id] ?? 0,
    isActive: isNavPathActive(pathname, item.to),
  });

  return (
    <AppRail id="app-rail" ref={ref}>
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
            <AppRailNavItem {...describe(item)} withLabel={withLabels} />
          </li>
        ))}
        <OverflowEntries entries={entries.slice(visibleCount).map(describe)} />
      </AppRailMenu>
      <AppRailFooter>
        {!isCompact &&
          SECONDARY_NAV_ITEMS.map((item) => (
            <AppRailNavItem key={item.id} {...describe(item)} withLabel={false} />
          ))}
        <RailUserMenu withNotifications={isCompact} />
      </AppRailFooter>
    </AppRail>
  );
}

/** What the rail has no room for. */
function OverflowEntries({ entries }: { entries: readonly RailEntry[] }) {
  if (entries.length === 0) return null;
  // Adds the raw numbers and formats only the sum: hidden entries with 3 and 2 show 5 on the
  // button. A sum of 0 leaves the badge out.
  const total = entries.reduce((sum, { count }) => sum + count, 0);

  // The button counts as active when one of the hidden entries is, so the current section stays
  // marked in the rail even without a row of its own.
  return (
    <AppRailMore
      isActive={entries.some(({ isActive }) => isActive)}
      badge={
        total > 0 && <AppRailBadge data-testid="sidebar-badge-more">{formatBadgeCount(total)}</AppRailBadge>
      }
    >
      {entries.map(({ item, count, isActive }) => (
        <AppRailDropdownItem
          key={item.id}
          asChild
          isActive={isActive}
          opensSidebar={item.hasSidebar}
          onClick={() => captureRailClick(item)}
        >
          <Link to={item.to}>
            <item.Icon />
            {item.title}
            {count > 0 && <AppRailDropdownBadge>{formatBadgeCount(count)}</AppRailDropdownBadge>}
          </Link>
        </AppRailDropdownItem>
      ))}
    </AppRailMore>
  );
}
