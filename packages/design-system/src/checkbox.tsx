import type { VariantProps } from 'class-variance-authority';
import { Check, Minus } from 'lucide-react';
import { Checkbox as CheckboxPrimitive } from 'radix-ui';
import type { ComponentProps } from 'react';

import { classVariants, mergeClassNames } from './utils';

export function Checkbox({
  size = 'default',
  className,
  ...props
}: ComponentProps<typeof CheckboxPrimitive.Root> & VariantProps<typeof checkboxVariants>) {
  return (
    <CheckboxPrimitive.Root
      data-slot="checkbox"
      data-size={size}
      className={mergeClassNames(checkboxVariants({ size }), className)}
      {...props}
    >
      <CheckboxPrimitive.Indicator className="group/indicator">
        <Check strokeWidth={3} className="group-data-[state=indeterminate]/indicator:hidden" />
        <Minus strokeWidth={3} className="hidden group-data-[state=indeterminate]/indicator:block" />
      </CheckboxPrimitive.Indicator>
    </CheckboxPrimitive.Root>
  );
}

// The touch area is measured from inside the border, hence one pixel more than it reaches.
const checkboxVariants = classVariants(
  [
    'relative inline-flex shrink-0 items-center justify-center rounded-sm border border-input bg-background',
    'text-primary-foreground transition-colors outline-offset-2 outline-ring focus-visible:outline-2',
    'not-data-[state=unchecked]:border-primary not-data-[state=unchecked]:bg-primary',
    'disabled:cursor-not-allowed disabled:border-border disabled:bg-muted disabled:text-disabled',
    'disabled:not-data-[state=unchecked]:bg-disabled',
    'aria-invalid:border-destructive aria-invalid:text-destructive-foreground',
    'aria-invalid:not-data-[state=unchecked]:bg-destructive',
    'max-lg:after:absolute',
  ],
  {
    variants: {
      size: {
        default: 'size-5 max-lg:after:inset-[-13px] [&_svg]:size-3.5',
        sm: 'size-4 max-lg:after:inset-[-15px] [&_svg]:size-3',
      },
    },
  },
);
