/*
 * Gives the header of a sidebar group its icon buttons, each with one label that serves as both
 * tooltip and accessible name. The toggle is built on the general button and leaves the open state
 * to its caller.
 */
import { SidebarGroupAction } from '@veltrana/design-system/sidebar';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import { ChevronsDownUp, ChevronsUpDown, type LucideIcon } from 'lucide-react';

type SidebarIconActionProps = { icon: LucideIcon; label: string; onClick: () => void };

/** Beside the name of a sidebar's group. */
export function SidebarIconAction({ icon: Icon, label, onClick }: SidebarIconActionProps) {
  return (
    <Tooltip>
      <TooltipTrigger asChild>
        <SidebarGroupAction type="button" aria-label={label} onClick={onClick}>
          <Icon aria-hidden />
        </SidebarGroupAction>
      </TooltipTrigger>
      <TooltipContent>{label}</TooltipContent>
    </Tooltip>
  );
}

type ToggleTreeActionProps = { isAllClosed: boolean; onToggle: () => void };

export function ToggleTreeAction({ isAllClosed, onToggle }: ToggleTreeActionProps) {
  // Icon and label name what a click will do, not how things stand: with all closed, it offers to
  // open them.
  return (
    <SidebarIconAction
      icon={isAllClosed ? ChevronsUpDown : ChevronsDownUp}
      label={isAllClosed ? 'Alle aufklappen' : 'Alle zuklappen'}
      onClick={onToggle}
    />
  );
}
