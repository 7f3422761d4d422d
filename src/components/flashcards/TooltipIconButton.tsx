/*
 * Draws a button that has only an icon and uses one text both as its accessible name and as its
 * tooltip.
 */
import { Button } from '@veltrana/design-system/button';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import type { ComponentProps, ReactNode } from 'react';

type TooltipIconButtonProps = Omit<ComponentProps<typeof Button>, 'asChild' | 'children'> & {
  icon: ReactNode;
  /** Names the button and shows beside it. */
  label: string;
};

/**
 * `props` are spread last, so a caller can replace the variant or size. `children` is excluded
 * because the icon takes that place.
 */
export function TooltipIconButton({ icon, label, ...props }: TooltipIconButtonProps) {
  return (
    <Tooltip>
      <TooltipTrigger asChild>
        <Button type="button" variant="ghost" size="icon-sm" aria-label={label} {...props}>
          {icon}
        </Button>
      </TooltipTrigger>
      <TooltipContent>{label}</TooltipContent>
    </Tooltip>
  );
}
