/*
 * Draws a set of radio buttons over the Radix primitives, which hold the chosen value and handle
 * the keyboard. The group is only a grid around its items; each item reads its state from the
 * attributes Radix sets on it, so the look needs no props of its own.
 */
import { RadioGroup as RadioGroupPrimitive } from 'radix-ui';
import type { ComponentProps } from 'react';

import { part } from './part';
import { mergeClassNames } from './utils';

export const RadioGroup = part(RadioGroupPrimitive.Root, 'radio-group', 'grid gap-3');

/**
 * Has to stand inside a `RadioGroup`, whose context tells it whether it is checked. The dot takes
 * `bg-current`, so the text colours of the invalid and disabled states colour it too.
 */
export function RadioGroupItem({ className, ...props }: ComponentProps<typeof RadioGroupPrimitive.Item>) {
  // Below `lg` an invisible `after` box widens the touch area: 20px less two 1px borders leave
  // 18px, and 13px more on each side make 44px.
  return (
    <RadioGroupPrimitive.Item
      data-slot="radio-group-item"
      className={mergeClassNames(
        'relative inline-flex size-5 shrink-0 items-center justify-center rounded-full border border-input',
        'bg-background text-primary-foreground transition-colors outline-offset-2 outline-ring',
        'focus-visible:outline-2 data-[state=checked]:border-primary data-[state=checked]:bg-primary',
        'disabled:cursor-not-allowed disabled:border-border disabled:bg-muted disabled:text-disabled',
        'disabled:data-[state=checked]:border-border disabled:data-[state=checked]:bg-disabled',
        'aria-invalid:border-destructive aria-invalid:data-[state=checked]:border-destructive',
        'aria-invalid:text-destructive-foreground aria-invalid:data-[state=checked]:bg-destructive',
        'max-lg:after:absolute max-lg:after:inset-[-13px]',
        className,
      )}
      {...props}
    >
      <RadioGroupPrimitive.Indicator
        data-slot="radio-group-indicator"
        className="size-2 rounded-full bg-current"
      />
    </RadioGroupPrimitive.Item>
  );
}
