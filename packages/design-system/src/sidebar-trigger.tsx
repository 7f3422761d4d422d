import { PanelLeftClose, PanelLeftOpen } from 'lucide-react';
import type { ComponentProps, MouseEvent } from 'react';
import { flushSync } from 'react-dom';

import type { Button } from './button';
import { useSidebar } from './sidebar-state';
import { TooltipIconButton } from './TooltipButton';

/** The toggle. Several may exist: one in the sidebar and one in the page that stands in while it is closed. */
export function SidebarTrigger({ onClick, ...props }: ComponentProps<typeof Button>) {
  const { open, toggleSidebar } = useSidebar();

  function toggle(event: MouseEvent<HTMLButtonElement>) {
    onClick?.(event);
    const wrapper = event.currentTarget.closest('[data-slot="sidebar-wrapper"]');
    const isKeyboardClick = event.detail === 0;

    flushSync(toggleSidebar); // focus can only move to a trigger that is no longer inert
    if (isKeyboardClick) focusReachableTrigger(wrapper);
  }

  return (
    <TooltipIconButton
      icon={open ? <PanelLeftClose /> : <PanelLeftOpen />}
      label={open ? 'Menü ausblenden' : 'Menü einblenden'}
      data-sidebar="trigger"
      aria-expanded={open}
      onClick={toggle}
      {...props}
    />
  );
}

/** The window's title bar shows a trigger too, outside the wrapper. */
function focusReachableTrigger(wrapper: Element | null) {
  const reachable = [wrapper, document]
    .flatMap((place) => Array.from(place?.querySelectorAll<HTMLElement>('[data-sidebar="trigger"]') ?? []))
    .find((trigger) => !trigger.closest('[inert]'));
  reachable?.focus();
}
