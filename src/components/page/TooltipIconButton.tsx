import { Button } from '@veltrana/design-system/button';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import type { ComponentProps, ReactNode } from 'react';

type TooltipIconButtonProps = Omit<ComponentProps<typeof Button>, 'aria-label' | 'asChild' | 'children'> & {
  icon: ReactNode;
  /** Names the button and shows beside it. */
  label: string;
  /** What shows beside it, where that can be shorter than the name. */
  tooltip?: string;
};

/** An icon alone says too little. It can also be what opens a popover or a dialog. */
export function TooltipIconButton({ icon, label, tooltip = label, ...props }: TooltipIconButtonProps) {
  return (
    <Tooltip>
      <TooltipTrigger asChild>
        <Button type="button" variant="ghost" size="icon-sm" aria-label={label} {...props}>
          {icon}
        </Button>
      </TooltipTrigger>
      <TooltipContent>{tooltip}</TooltipContent>
    </Tooltip>
  );
}
