import { Link } from '@tanstack/react-router';
import { memo } from 'react';

import { formatBadgeCount } from '@/utils/formatBadgeCount';

import type { MainNavItem } from '../nav/mainNav';
import { captureRailClick } from './captureRailClick';
import { AppRailBadge, AppRailItem, AppRailTooltip } from './rail-items';

export type RailEntry = {
  item: MainNavItem;
  /** What waits there for the user. */
  count: number;
  isActive: boolean;
};

type AppRailNavItemProps = RailEntry & {
  /** Without one the name shows beside the entry while it is pointed at. */
  withLabel: boolean;
};

/** Stands still while somebody moves between the other areas. */
export const AppRailNavItem = memo(function AppRailNavItem({
  item,
  count,
  isActive,
  withLabel,
}: AppRailNavItemProps) {
  const { id, to, Icon, label, title, hasSidebar } = item;
  const name = count > 0 ? `${title} (${count} neu)` : title;

  const entry = (
    <AppRailItem asChild isActive={isActive} opensSidebar={hasSidebar} onClick={() => captureRailClick(item)}>
      <Link
        id={id}
        data-tour={id}
        to={to}
        title={withLabel ? title : undefined}
        aria-label={withLabel ? undefined : name}
      >
        <Icon />
        {withLabel && label}
        {count > 0 && (
          <AppRailBadge data-testid={`sidebar-badge-${id}`}>{formatBadgeCount(count)}</AppRailBadge>
        )}
      </Link>
    </AppRailItem>
  );
  return withLabel ? entry : <AppRailTooltip label={title}>{entry}</AppRailTooltip>;
});
