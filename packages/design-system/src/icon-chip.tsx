/*
 * Draws a small rounded square that centres an icon, with its measures and colours chosen by
 * variants. The variant props pick the classes, the caller's className is merged in after them,
 * and the label alone decides whether assistive technology hears of the chip.
 */
import type { VariantProps } from 'class-variance-authority';
import type { ComponentProps } from 'react';

import { classVariants, mergeClassNames } from './utils';

type IconChipProps = ComponentProps<'span'> &
  VariantProps<typeof iconChipVariants> & {
    /** Names the chip where it is the picture itself; without it the chip is decoration. */
    label?: string;
  };

export function IconChip({ tone, size, wash, label, className, ...props }: IconChipProps) {
  // An empty label counts as none, so the chip is then hidden instead of being announced as an
  // image without a name. These attributes are spread before the remaining props, so a role or
  // aria-hidden from the caller replaces them.
  const accessibility = label ? { role: 'img', 'aria-label': label } : { 'aria-hidden': true };

  return (
    <span
      data-slot="icon-chip"
      {...accessibility}
      className={mergeClassNames(iconChipVariants({ tone, size, wash }), className)}
      {...props}
    />
  );
}

/**
 * Chip and icon grow together: `sm` is size-7 around a size-4 icon, `lg` is size-12 around size-6.
 * `wash` adds no class by itself and works only through the compound entries, which pair it with a
 * tone: apricot with wash gets bg-apricot-muted, while neutral has no entry and stays as it is.
 */
const iconChipVariants = classVariants(
  'inline-flex shrink-0 items-center justify-center [&>svg]:pointer-events-none [&>svg]:shrink-0',
  {
    variants: {
      size: {
        sm: 'size-7 rounded-md [&>svg]:size-4',
        compact: 'size-9 rounded-md [&>svg]:size-5',
        default: 'size-10 rounded-lg [&>svg]:size-5',
        lg: 'size-12 rounded-xl [&>svg]:size-6 [&>svg]:stroke-[1.5]',
      },
      tone: {
        neutral: 'bg-muted text-icon',
        apricot: 'bg-apricot-soft text-apricot-icon',
        carmine: 'bg-carmine-soft text-carmine-icon',
        clover: 'bg-clover-soft text-clover-icon',
        iris: 'bg-iris-soft text-iris-icon',
        lagoon: 'bg-lagoon-soft text-lagoon-icon',
        mustard: 'bg-mustard-soft text-mustard-icon',
        pine: 'bg-pine-soft text-pine-icon',
        scarlet: 'bg-scarlet-soft text-scarlet-icon',
        slate: 'bg-slate-soft text-slate-icon',
      },
      wash: { false: '', true: '' },
    },
    compoundVariants: [
      { wash: true, tone: 'apricot', className: 'bg-apricot-muted' },
      { wash: true, tone: 'carmine', className: 'bg-carmine-muted' },
      { wash: true, tone: 'clover', className: 'bg-clover-muted' },
      { wash: true, tone: 'iris', className: 'bg-iris-muted' },
      { wash: true, tone: 'lagoon', className: 'bg-lagoon-muted' },
      { wash: true, tone: 'mustard', className: 'bg-mustard-muted' },
      { wash: true, tone: 'pine', className: 'bg-pine-muted' },
      { wash: true, tone: 'slate', className: 'bg-slate-muted' },
    ],
    defaultVariants: { size: 'default', tone: 'neutral', wash: false },
  },
);
