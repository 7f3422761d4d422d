/*
 * Draws a button that stays on or off, and holds the looks that toggle groups share. The classes
 * from toggleVariants name their element as the group "toggle"; the mark, the icon and the
 * description of a card read its data-state through that name. They change by CSS alone, with no
 * state handed to them, and so need an ancestor that has both these classes and a data-state of on
 * or off.
 */
import type { VariantProps } from 'class-variance-authority';
import { Check } from 'lucide-react';
import { Toggle as TogglePrimitive } from 'radix-ui';
import type { ComponentProps } from 'react';

import { part } from './part';
import { classVariants, mergeClassNames } from './utils';

/**
 * The caller's className is merged after those of the variant, so it wins where two classes
 * conflict. The remaining props are spread last and can replace data-slot or data-variant.
 */
export function Toggle({
  variant = 'ghost',
  className,
  children,
  ...props
}: ComponentProps<typeof TogglePrimitive.Root> & VariantProps<typeof toggleVariants>) {
  // The check lies over the card instead of in its flow. With a root size of 16px it takes up 12px
  // of offset and 16px of its own, 28px from the right; the card's padding of 40px there keeps
  // long text 12px away from it. It is rendered in both states and hidden while the card is off.
  return (
    <TogglePrimitive.Root
      data-slot="toggle"
      data-variant={variant}
      className={mergeClassNames(toggleVariants({ variant }), className)}
      {...props}
    >
      {children}
      {variant === 'choice' && <ToggleChoiceCheck />}
    </TogglePrimitive.Root>
  );
}

// Touch areas are measured from inside the border, where there is one.
export const toggleVariants = classVariants(
  [
    'group/toggle relative inline-flex items-center justify-center gap-1.5 rounded-full text-sm font-medium',
    'whitespace-nowrap transition-colors outline-offset-2 outline-ring focus-visible:outline-2',
    'disabled:cursor-not-allowed disabled:text-disabled disabled:data-[state=on]:text-disabled',
    'max-lg:after:absolute [&_svg]:pointer-events-none [&_svg]:shrink-0',
  ],
  {
    variants: {
      variant: {
        ghost: [
          'h-8 min-w-8 px-2 text-foreground-secondary hover:bg-accent disabled:bg-transparent',
          'data-[state=on]:bg-accent-active data-[state=on]:text-foreground',
          'max-lg:after:inset-[-6px] [&_svg]:size-4',
        ],
        choice: [
          'min-h-18 justify-start gap-3 rounded-lg border border-input bg-background p-4 pr-10 text-left text-base',
          'font-semibold wrap-anywhere whitespace-normal hyphens-auto hover:bg-accent',
          'data-[state=on]:border-selected data-[state=on]:bg-selected data-[state=on]:text-selected',
          'data-[state=on]:hover:bg-selected-active',
        ],
        pill: [
          'h-8 border border-input bg-background px-3 hover:bg-accent',
          'data-[state=on]:border-selected data-[state=on]:bg-selected data-[state=on]:text-selected',
          'data-[state=on]:hover:bg-selected-active',
          'max-lg:after:inset-x-0 max-lg:after:inset-y-[-9px] [&_svg]:size-4',
        ],
        tile: [
          'min-h-12 rounded-lg border border-input bg-background p-2 text-center wrap-anywhere',
          'whitespace-normal hyphens-auto hover:bg-accent sm:text-base',
          'data-[state=on]:border-selected data-[state=on]:bg-selected data-[state=on]:text-selected',
          'data-[state=on]:hover:bg-selected-active',
        ],
      },
    },
    compoundVariants: [
      {
        variant: ['choice', 'pill', 'tile'],
        className:
          'disabled:bg-background disabled:data-[state=on]:border-input disabled:data-[state=on]:bg-background',
      },
    ],
    defaultVariants: { variant: 'ghost' },
  },
);

/** The mark on a chosen card. Parts of a card are spans, as a button may hold nothing else. */
export const ToggleChoiceCheck = part(
  Check,
  { 'aria-hidden': true, 'data-slot': 'toggle-choice-check' },
  'absolute top-3 right-3 size-4 text-selected-icon group-data-[state=off]/toggle:hidden',
);

/**
 * The root centres its content, so self-start is what holds the icon at the top of a card whose
 * text wraps. The box keeps its 40px beside long words, and an svg inside is sized here because
 * the choice variant sets no size for one.
 */
export const ToggleChoiceIcon = part(
  'span',
  { 'aria-hidden': true, 'data-slot': 'toggle-choice-icon' },
  'flex size-10 shrink-0 items-center justify-center self-start rounded-md bg-muted text-icon transition-colors',
  'group-data-[state=on]/toggle:bg-selected-strong group-data-[state=on]/toggle:text-inverse',
  '[&_svg]:size-5',
);

/**
 * The card's semibold weight would be inherited, hence font-normal. To stand below a title, this
 * needs a wrapper shared with it: directly inside the flex root it would become a column beside
 * the title.
 */
export const ToggleChoiceDescription = part(
  'span',
  'toggle-choice-description',
  'mt-1 block text-sm font-normal text-muted-foreground',
  'group-data-[state=on]/toggle:text-muted-foreground-deep',
);
