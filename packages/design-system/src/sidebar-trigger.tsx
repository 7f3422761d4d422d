import { PanelLeftClose, PanelLeftOpen } from 'lucide-react';
import type { ComponentProps, MouseEvent } from 'react';
import { flushSync } from 'react-dom';

import { Button } from './button';
import { useSidebar } from './sidebar-state';
import { Tooltip, TooltipContent, TooltipTrigger } from './tooltip';

/** The toggle. Several may exist: one in the sidebar and one in the page that stands in while it is closed. */
export function SidebarTrigger({ onClick, ...props }: ComponentProps<typeof Button>) {
  const { open, toggleSidebar } = useSidebar();
  const label = open ? 'Menü ausblenden' : 'Menü einblenden';

  function toggle(event: MouseEvent<HTMLButtonElement>) {
    onClick?.(event);
    const wrapper = event.currentTarget.closest('[data-slot="sidebar-wrapper"]');
    const isKeyboardClick = event.detail === 0;

    flushSync(toggleSidebar); // focus can only move to a trigger that is no longer inert
    if (isKeyboardClick) focusReachableTrigger(wrapper);
  }

  return (
    <Tooltip>
      <TooltipTrigger asChild>
        <Button
          type="button"
          variant="ghost"
          size="icon-sm"
          data-sidebar="trigger"
          aria-expanded={open}
          aria-label={label}
          onClick={toggle}
          {...props}
        >
          {open ? <PanelLeftClose /> : <PanelLeftOpen />}
        </Button>
      </TooltipTrigger>
      <TooltipContent>{label}</TooltipContent>
    </Tooltip>
  );
}

/** The window's title bar shows a trigger too, outside the wrapper. */
function focusReachableTrigger(wrapper: Element | null) {
  const reachable = [wrapper, document]
    .flatMap((place) => Array.from(place?.querySelectorAll<HTMLElement>('[data-sidebar="trigger"]') ?? []))
    .find((trigger) => !trigger.closest('[inert]'));
  reachable?.focus();
}
