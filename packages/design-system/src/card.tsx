import type { ComponentProps } from 'react';

import { part, slottedPart } from './part';
import type { Tone } from './tone';
import { classVariants, mergeClassNames } from './utils';

type CardProps = ComponentProps<'div'> & {
  size?: 'default' | 'lg' | 'sm' | 'xs';
  wash?: Tone;
  selected?: boolean;
  /** Promised, but not there yet. */
  announced?: boolean;
  confirmed?: boolean;
  highlighted?: boolean;
};

/** A sheet on the desk. A `CardLink` inside makes all of it one click target. */
export function Card({
  size = 'default',
  wash,
  selected = false,
  announced = false,
  confirmed = false,
  highlighted = false,
  className,
  ...props
}: CardProps) {
  return (
    <div
      data-slot="card"
      data-size={size}
      data-wash={wash}
      data-selected={selected || undefined}
      data-announced={announced || undefined}
      data-confirmed={confirmed || undefined}
      data-highlighted={highlighted || undefined}
      className={mergeClassNames(
        cardVariants({ size, selected, announced, confirmed, highlighted }),
        wash === 'mustard' && 'bg-wash-mustard',
        wash === 'slate' && 'bg-wash-slate',
        className,
      )}
      {...props}
    />
  );
}

// The insets are properties, so that every part inside follows the card's size.
const cardVariants = classVariants(
  [
    'relative isolate flex flex-col bg-card py-(--card-inset-y) text-foreground shadow-card',
    'has-data-[slot=card-link]:transition-[background-color,box-shadow] has-data-[slot=card-link]:duration-150',
    'has-[[data-slot=card-link]:hover]:bg-card-lift has-[[data-slot=card-link]:hover]:shadow-lift',
    'has-[[data-slot=card-link]:active]:bg-card-active has-[[data-slot=card-link]:active]:shadow-card',
    'outline-offset-2 outline-ring has-[[data-slot=card-link]:focus-visible]:outline-2',
  ],
  {
    variants: {
      size: {
        default: 'gap-5 rounded-xl [--card-inset-x:1.5rem] [--card-inset-y:1.5rem]',
        lg: [
          'gap-5 rounded-xl [--card-inset-x:1.5rem] [--card-inset-y:1.5rem]',
          'xl:gap-6 xl:[--card-inset-x:2rem] xl:[--card-inset-y:2rem]',
        ],
        sm: 'gap-3 rounded-lg [--card-inset-x:1rem] [--card-inset-y:1rem]',
        xs: 'gap-2 rounded-lg [--card-inset-x:1rem] [--card-inset-y:0.75rem]',
      },
      selected: { false: '', true: 'ring-1 ring-ring' },
      announced: { false: '', true: 'bg-transparent shadow-none ring-1 ring-border' },
      confirmed: { false: '', true: 'border-2 border-clover-strong bg-clover-soft' },
      highlighted: {
        false: '',
        true: 'overflow-hidden before:absolute before:inset-x-0 before:top-0 before:h-1 before:bg-brand',
      },
    },
  },
);

export function CardHeader({
  divided = false,
  className,
  ...props
}: ComponentProps<'div'> & { divided?: boolean }) {
  return (
    <div
      data-slot="card-header"
      className={mergeClassNames(
        'grid auto-rows-min items-start gap-x-4 gap-y-1.5 px-(--card-inset-x)',
        'has-data-[slot=card-action]:grid-cols-[1fr_auto] cramped:flex cramped:flex-wrap cramped:justify-between',
        divided && 'border-b border-subtle pb-(--card-inset-y)',
        className,
      )}
      {...props}
    />
  );
}

type CardTitleProps = ComponentProps<'div'> & { variant?: 'content' | 'compact' | 'ui' };

export function CardTitle({ variant, className, ...props }: CardTitleProps) {
  return (
    <div
      data-slot="card-title"
      className={mergeClassNames(cardTitleVariants({ variant }), className)}
      {...props}
    />
  );
}

const cardTitleVariants = classVariants('min-w-0', {
  variants: {
    variant: {
      content: 'type-card-title',
      compact: 'type-card-title text-sm',
      ui: 'text-lg font-medium',
    },
  },
  defaultVariants: { variant: 'content' },
});

export const CardDescription = part('div', 'card-description', 'min-w-0 text-sm text-muted-foreground');

export const CardAction = part(
  'div',
  'card-action',
  'relative z-10 col-start-2 row-span-2 row-start-1 self-start justify-self-end',
);

export const CardContent = part('div', 'card-content', 'px-(--card-inset-x)');

export const CardFooter = part(
  'div',
  'card-footer',
  'flex items-center gap-3 px-(--card-inset-x) [.border-t]:border-subtle [.border-t]:pt-(--card-inset-y)',
);

export const CardLink = slottedPart('a', 'card-link', 'outline-none after:absolute after:inset-0');
