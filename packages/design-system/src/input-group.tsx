/*
 * Builds a text field out of a frame, an input and addons that look like one control. The frame
 * holds border and background and follows the input's state through CSS alone, with no React state
 * shared between the parts. What ties them together is the `input-group-control` slot, which the
 * frame's styles look for, and the group role, through which an addon finds the input.
 */
import type { VariantProps } from 'class-variance-authority';
import type { ComponentProps, MouseEvent } from 'react';

import { Button } from './button';
import { part } from './part';
import { classVariants, mergeClassNames } from './utils';

/** One frame around an input with its icons, units and small buttons; it shows the input's state. */
export function InputGroup({
  variant = 'field',
  className,
  ...props
}: ComponentProps<'div'> & VariantProps<typeof inputGroupVariants>) {
  return (
    <div
      role="group"
      data-slot="input-group"
      data-variant={variant}
      className={mergeClassNames(inputGroupVariants({ variant }), className)}
      {...props}
    />
  );
}

/**
 * An invalid input that has the focus matches the plain focus rule and the invalid one as well;
 * the rules naming both states are more specific and win. A control without the
 * `input-group-control` slot would leave the frame unchanged in every state.
 */
const inputGroupVariants = classVariants(
  [
    'flex w-full min-w-0 items-center gap-2 border border-input bg-background px-3 transition-colors',
    'hover:border-input-hover [&_svg]:size-4 [&_svg]:shrink-0',
    'has-[[data-slot=input-group-control]:focus]:border-focus',
    'has-[[data-slot=input-group-control]:focus]:inset-ring',
    'has-[[data-slot=input-group-control]:focus]:inset-ring-focus',
    'has-[[data-slot=input-group-control][aria-invalid=true]]:border-destructive',
    'has-[[data-slot=input-group-control][aria-invalid=true]:focus]:border-destructive-active',
    'has-[[data-slot=input-group-control][aria-invalid=true]:focus]:inset-ring-destructive-active',
    'has-[[data-slot=input-group-control]:disabled]:border-border',
    'has-[[data-slot=input-group-control]:disabled]:bg-muted',
  ],
  {
    variants: {
      variant: {
        field: 'h-10 rounded-md text-base',
        // Phones zoom in on a field with small letters, and don't find back.
        pill: 'h-8 rounded-full text-sm pointer-coarse:text-base',
      },
    },
  },
);

export function InputGroupAddon({
  align = 'inline-start',
  className,
  onClick,
  ...props
}: ComponentProps<'div'> & { align?: 'inline-start' | 'inline-end' }) {
  // Makes icons and units behave like part of the field: a press on them puts the cursor into the
  // input. The caller's handler runs first, and if the group holds no input, nothing more happens.
  function focusInput(event: MouseEvent<HTMLDivElement>) {
    onClick?.(event);
    // closest also catches a press on an icon inside a button. Without this return the input would
    // take the focus from the button just pressed.
    if (event.target instanceof Element && event.target.closest('button')) return;
    event.currentTarget.closest('[role="group"]')?.querySelector('input')?.focus();
  }

  // The order classes place the addon by `align`, whatever its place in the markup. At the end,
  // the frame's 12px padding less the 8px margin leaves a button 4px from the edge; text gets the
  // 8px back as padding and stands at 12px.
  return (
    <div
      data-slot="input-group-addon"
      data-align={align}
      className={mergeClassNames(
        'flex shrink-0 cursor-text items-center gap-1 text-icon select-none',
        // Pulled out for a button, whose round edge would else stand too far in; text keeps its distance.
        align === 'inline-end' ? 'order-last -mr-2 not-has-[button]:pr-2' : 'order-first',
        className,
      )}
      onClick={focusInput}
      {...props}
    />
  );
}

/**
 * Drawn at 24px to fit the frame. Below `lg` its after layer reaches 11px past each side, so about
 * 46px can be pressed.
 */
export const InputGroupButton = part(
  Button,
  { type: 'button', variant: 'ghost', size: 'icon-sm', 'data-slot': 'input-group-button' },
  'size-6 text-icon hover:text-foreground max-lg:after:inset-[-11px]',
);

export const InputGroupInput = part(
  'input',
  'input-group-control',
  'min-w-0 flex-1 self-stretch bg-transparent text-ellipsis outline-none placeholder:text-placeholder',
  'disabled:cursor-not-allowed disabled:text-disabled',
  '[&::-webkit-search-cancel-button]:hidden',
);
