import type { ComponentProps, ReactNode } from 'react';

import { Button } from './button';
import { Tooltip, TooltipContent, TooltipTrigger } from './tooltip';

type TooltipButtonProps = Omit<ComponentProps<typeof Button>, 'asChild'> & { tooltip: ReactNode };

/** A button that says more while it is pointed at. It can be the trigger of a popover, a menu or a dialog. */
export function TooltipButton({ tooltip, ...props }: TooltipButtonProps) {
  return (
    <Tooltip>
      <TooltipTrigger asChild>
        <Button type="button" {...props} />
      </TooltipTrigger>
      <TooltipContent>{tooltip}</TooltipContent>
    </Tooltip>
  );
}

type TooltipIconButtonProps = Omit<ComponentProps<typeof Button>, 'aria-label' | 'asChild' | 'children'> & {
  icon: ReactNode;
  /** Names the button and shows beside it. */
  label: string;
  /** What shows beside it, where that differs from the name. */
  tooltip?: ReactNode;
};

/** An icon alone says too little. */
export function TooltipIconButton({ icon, label, tooltip = label, ...props }: TooltipIconButtonProps) {
  return (
    <TooltipButton variant="ghost" size="icon-sm" aria-label={label} tooltip={tooltip} {...props}>
      {icon}
    </TooltipButton>
  );
}
