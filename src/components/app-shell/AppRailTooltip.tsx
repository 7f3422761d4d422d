import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import type { ComponentProps, ReactElement, ReactNode } from 'react';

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
