import { Popover as PopoverPrimitive } from 'radix-ui';
import type { ComponentProps } from 'react';

import { FLOATING_ANIMATION_CLASSES, ignoreWhileClosing } from './closing';
import { part } from './part';
import { mergeClassNames } from './utils';

/** The raw parts, for panels that bring a look or an arrow of their own. */
export { FLOATING_ANIMATION_CLASSES, PopoverPrimitive };

export const Popover = PopoverPrimitive.Root;
export const PopoverTrigger = PopoverPrimitive.Trigger;
export const PopoverAnchor = PopoverPrimitive.Anchor;

type PopoverContentProps = ComponentProps<typeof PopoverPrimitive.Content> &
  Pick<ComponentProps<typeof PopoverPrimitive.Portal>, 'container'>;

export function PopoverContent({ className, container, ...props }: PopoverContentProps) {
  return (
    <PopoverPrimitive.Portal container={container}>
      <PopoverPrimitive.Content
        data-slot="popover-content"
        {...ignoreWhileClosing}
        align="center"
        sideOffset={6}
        collisionPadding={8}
        className={mergeClassNames(POPOVER_CONTENT_CLASSES, className)}
        {...props}
      />
    </PopoverPrimitive.Portal>
  );
}

export const PopoverHeader = part('div', 'popover-header', 'mb-3 grid gap-1');

/** Names the panel for assistive technology. */
export const PopoverTitle = part(PopoverPrimitive.Title, 'popover-title', 'text-base font-semibold');

export const PopoverDescription = part(
  PopoverPrimitive.Description,
  'popover-description',
  'text-muted-foreground',
);

export const POPOVER_CONTENT_CLASSES = mergeClassNames(
  'z-50 w-72 origin-(--radix-popover-content-transform-origin) rounded-lg border bg-popover p-4',
  'text-sm text-foreground shadow-lg outline-none',
  // In a low window it scrolls, and the first of its controls stay in reach.
  'max-h-(--radix-popover-content-available-height) max-w-[calc(100vw-1rem)] overflow-y-auto',
  FLOATING_ANIMATION_CLASSES,
);
