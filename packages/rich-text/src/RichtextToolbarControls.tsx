import { Button } from '@veltrana/design-system/button';
import { ToggleGroupItem } from '@veltrana/design-system/toggle-group';
import { ToolbarItem } from '@veltrana/design-system/toolbar';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps } from 'react';

type Labelled = {
  /** Names the control and shows beside it. */
  label: string;
};

// Close together, a touch area that reached further out would take its neighbour's presses.
const TOUCH_CLASSES = 'max-lg:after:inset-[-5px]';

export function RichtextToolbarButton({
  label,
  className,
  disabled,
  ...props
}: Omit<ComponentProps<typeof Button>, 'asChild'> & Labelled) {
  return (
    <Tooltip>
      <TooltipTrigger asChild>
        <ToolbarItem disabled={disabled}>
          <Button
            type="button"
            variant="ghost"
            size="icon-sm"
            aria-label={label}
            disabled={disabled}
            className={mergeClassNames(TOUCH_CLASSES, className)}
            {...props}
          />
        </ToolbarItem>
      </TooltipTrigger>
      <TooltipContent>{label}</TooltipContent>
    </Tooltip>
  );
}

export function RichtextToolbarToggle({
  label,
  className,
  disabled,
  ...props
}: ComponentProps<typeof ToggleGroupItem> & Labelled) {
  return (
    <Tooltip>
      {/* A frame of its own: on the toggle, the tooltip's state would take the place of "on" and "off". */}
      <TooltipTrigger asChild>
        <span className={mergeClassNames('inline-flex', className)}>
          <ToolbarItem disabled={disabled}>
            <ToggleGroupItem aria-label={label} disabled={disabled} className={TOUCH_CLASSES} {...props} />
          </ToolbarItem>
        </span>
      </TooltipTrigger>
      <TooltipContent>{label}</TooltipContent>
    </Tooltip>
  );
}
