/*
 * Supplies the pieces for the rail's two menus: the "Mehr" button with its content, the entries
 * and count badges inside a menu, and the header of the user menu. The entries share their click
 * handling with the rail's own items, so a link behaves the same in either place. Active state is
 * written as attributes, which the class names then pick up for styling.
 */
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@veltrana/design-system/dropdown-menu';
import { part } from '@veltrana/design-system/part';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { Ellipsis } from 'lucide-react';
import type { ComponentProps, ReactNode } from 'react';

import { APP_RAIL_ITEM_CLASS } from '../app-shell';
import { activeAttributes, type ActiveState } from '../nav/activeAttributes';
import { AppRailTooltip, type OpensSidebar, useOpenSidebarOnClick } from './rail-items';

// Apart from the rest of the frame, which the first page needs at once and these only with a click.

/** Holds the entries that the rail has no room for. */
export function AppRailMore({
  badge,
  isActive = false,
  className,
  children,
  ...props
}: ComponentProps<'li'> & ActiveState & { badge?: ReactNode }) {
  // The menu trigger hands its props to AppRailTooltip, which passes them on to the button, so a
  // single button opens the menu and shows the tooltip. Whatever is put between the two must pass
  // its props on as well, or the click no longer reaches the menu.
  return (
    <li data-slot="app-rail-more" className={className} {...props}>
      <DropdownMenu modal={false}>
        <DropdownMenuTrigger asChild>
          <AppRailTooltip label="Mehr">
            <button
              type="button"
              data-slot="app-rail-item"
              aria-label="Mehr"
              {...activeAttributes(isActive)}
              className={APP_RAIL_ITEM_CLASS}
            >
              <Ellipsis aria-hidden />
              {badge}
            </button>
          </AppRailTooltip>
        </DropdownMenuTrigger>
        <DropdownMenuContent side="right" align="end" sideOffset={8} className="w-56">
          {children}
        </DropdownMenuContent>
      </DropdownMenu>
    </li>
  );
}

export function AppRailDropdownItem({
  isActive = false,
  opensSidebar = false,
  onClick,
  className,
  ...props
}: ComponentProps<typeof DropdownMenuItem> & ActiveState & OpensSidebar) {
  // The hook runs in either case, since hooks can't be conditional; only the choice of handler
  // depends on opensSidebar. The returned handler calls onClick first, so the caller's handler
  // runs both ways.
  const openSidebar = useOpenSidebarOnClick(isActive, onClick);
  return (
    <DropdownMenuItem
      {...activeAttributes(isActive)}
      className={mergeClassNames(
        'data-[active=true]:bg-selected data-[active=true]:font-semibold data-[active=true]:text-selected',
        'data-[active=true]:focus:bg-selected-active data-[active=true]:[&_svg]:text-selected-icon',
        className,
      )}
      onClick={opensSidebar ? openSidebar : onClick}
      {...props}
    />
  );
}

/**
 * The automatic start margin pushes the count to the far end of its row. Equal height and minimum
 * width keep a single digit round, while longer text widens it into a pill.
 */
export const AppRailDropdownBadge = part(
  'span',
  'app-rail-dropdown-badge',
  'ms-auto flex h-5 min-w-5 items-center justify-center rounded-full bg-brand px-1.5 text-xs font-bold',
  'text-inverse tabular-nums',
);

export function AppUserMenuHeader({
  name,
  email,
  handle,
  className,
  ...props
}: ComponentProps<'div'> & { name: string; email: string; handle?: string }) {
  // The handle keeps its full width and the email is cut off when room runs out. Without a handle
  // the separator goes too, so the line never starts with a stray bar.
  return (
    <div
      data-slot="app-user-menu-header"
      className={mergeClassNames('flex min-w-0 flex-col px-2 py-1.5 text-sm', className)}
      {...props}
    >
      <span className="truncate font-semibold">{name}</span>
      <span className="text-muted-foreground flex min-w-0 gap-1.5">
        {handle && (
          <>
            <span className="shrink-0">@{handle}</span>
            <span aria-hidden>|</span>
          </>
        )}
        <span className="truncate">{email}</span>
      </span>
    </div>
  );
}
