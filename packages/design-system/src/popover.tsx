import { Popover as PopoverPrimitive } from 'radix-ui';
import type { ComponentProps } from 'react';

import { FLOATING_ANIMATION_CLASSES, ignoreWhileClosing } from './closing';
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

export function PopoverHeader({ className, ...props }: ComponentProps<'div'>) {
  return (
    <div data-slot="popover-header" className={mergeClassNames('mb-3 grid gap-1', className)} {...props} />
  );
}

/** Names the panel for assistive technology. */
export function PopoverTitle({ className, ...props }: ComponentProps<typeof PopoverPrimitive.Title>) {
  return (
    <PopoverPrimitive.Title
      data-slot="popover-title"
      className={mergeClassNames('text-base font-semibold', className)}
      {...props}
    />
  );
}

export function PopoverDescription({
  className,
  ...props
}: ComponentProps<typeof PopoverPrimitive.Description>) {
  return (
    <PopoverPrimitive.Description
      data-slot="popover-description"
      className={mergeClassNames('text-muted-foreground', className)}
      {...props}
    />
  );
}

export const POPOVER_CONTENT_CLASSES = mergeClassNames(
  'z-50 w-72 origin-(--radix-popover-content-transform-origin) rounded-lg border bg-popover p-4',
  'text-sm text-foreground shadow-lg outline-none',
  // In a low window it scrolls, and the first of its controls stay in reach.
  'max-h-(--radix-popover-content-available-height) max-w-[calc(100vw-1rem)] overflow-y-auto',
  FLOATING_ANIMATION_CLASSES,
);
