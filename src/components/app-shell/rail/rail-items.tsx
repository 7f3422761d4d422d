import { part } from '@veltrana/design-system/part';
import { useSidebar } from '@veltrana/design-system/sidebar';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps, MouseEvent, ReactElement, ReactNode } from 'react';

import { APP_RAIL_ITEM_CLASS } from '../app-shell';
import { FrameLink, type FrameLinkProps } from '../nav/FrameLink';

// Apart from the rail itself, which is drawn while the page loads, before anybody is known to be signed in.

export type OpensSidebar = {
  /** The entry's section has a sidebar, which a click brings along. */
  opensSidebar?: boolean;
};

export function AppRailItem({
  isActive = false,
  opensSidebar = false,
  onClick,
  className,
  ...props
}: FrameLinkProps & OpensSidebar) {
  const openSidebar = useOpenSidebarOnClick(isActive, onClick);
  return (
    <FrameLink
      data-slot="app-rail-item"
      isActive={isActive}
      className={mergeClassNames(APP_RAIL_ITEM_CLASS, className)}
      onClick={opensSidebar ? openSidebar : onClick}
      {...props}
    />
  );
}

/** At once in the section that is on screen, otherwise together with the section that the link opens. */
export function useOpenSidebarOnClick<T extends HTMLElement>(
  isActive: boolean,
  onClick: ((event: MouseEvent<T>) => void) | undefined,
) {
  const { setOpen, openNextSidebar } = useSidebar();
  return (event: MouseEvent<T>) => {
    onClick?.(event);
    const opensElsewhere = event.metaKey || event.ctrlKey || event.shiftKey || event.altKey;
    if (event.button !== 0 || opensElsewhere) return;
    if (isActive) setOpen(true);
    else openNextSidebar();
  };
}

/** Hands what it is given to its trigger, so that it can itself be what opens a menu. */
export function AppRailTooltip({
  label,
  ...props
}: Omit<ComponentProps<typeof TooltipTrigger>, 'asChild'> & { label: ReactNode; children: ReactElement }) {
  return (
    <Tooltip>
      <TooltipTrigger asChild {...props} />
      <TooltipContent side="right">{label}</TooltipContent>
    </Tooltip>
  );
}

export const AppRailBadge = part(
  'span',
  'app-rail-badge',
  'absolute top-1 left-[calc(50%+0.25rem)] flex h-4 min-w-4 items-center justify-center rounded-full px-1',
  'bg-page text-xs leading-none font-bold text-brand tabular-nums dark:ring-1 dark:ring-brand',
);

export const AppRailAvatar = part(
  'button',
  { type: 'button', 'data-slot': 'app-rail-avatar' },
  'relative mt-2 flex size-10 shrink-0 items-center justify-center rounded-full bg-background text-sm',
  'font-bold text-brand outline-inverse focus-visible:outline-2 focus-visible:outline-offset-2 dark:border',
  'ring-inverse/35 transition-shadow hover:ring-2 data-[state=open]:ring-2',
  '[&_img]:size-full [&_img]:rounded-full [&_img]:object-cover',
  '*:data-[slot=app-rail-badge]:-top-1 *:data-[slot=app-rail-badge]:-right-1.5',
  '*:data-[slot=app-rail-badge]:left-auto *:data-[slot=app-rail-badge]:ring-2',
  '*:data-[slot=app-rail-badge]:ring-brand',
);
