/*
 * Renders a small pill in one of the tones, as a span or, with `asChild`, as the caller's own
 * element. The fill comes from one source at a time: `inverse` and `solid` go before `filled`, and
 * `filled` before the soft colours of the tone. TagBadge builds on it for text of unknown length.
 */
import type { VariantProps } from 'class-variance-authority';
import { Slot } from 'radix-ui';
import type { ComponentProps } from 'react';

import type { Tone } from './tone';
import { classVariants, mergeClassNames } from './utils';

type BadgeProps = ComponentProps<'span'> &
  Omit<VariantProps<typeof badgeVariants>, 'variant'> & {
    /**
     * Declared anew because the derived type would also admit null, which cannot look up a strong
     * fill.
     */
    variant?: Tone;
    /** The tone's strong fill instead of its soft one. */
    filled?: boolean;
    /**
     * The child becomes the badge. If it is a link, the `[a&]` classes apply, with focus outline,
     * hover and a taller touch area.
     */
    asChild?: boolean;
  };

export function Badge({
  asChild = false,
  caps,
  filled = false,
  inverse = false,
  size,
  solid = false,
  variant = 'neutral',
  className,
  ...props
}: BadgeProps) {
  const Element = asChild ? Slot.Root : 'span';
  // These two bring background and text colour themselves, so a tone beside them would compete for
  // the same properties.
  const hasOwnFill = inverse || solid;

  // Null leaves the tone's soft classes out, where undefined would bring back the neutral default.
  // So clover with `filled` gets only `bg-clover-strong text-tone-foreground`, and clover with
  // `solid` only the primary colours.
  return (
    <Element
      data-slot="badge"
      className={mergeClassNames(
        badgeVariants({ caps, inverse, size, solid, variant: hasOwnFill || filled ? null : variant }),
        filled && !hasOwnFill && STRONG_FILLS[variant],
        className,
      )}
      {...props}
    />
  );
}

/** A tag that somebody has written, cut where it finds no room. In a row it leaves some to the others. */
export function TagBadge({ tag, inline = false }: { tag: string; inline?: boolean }) {
  // The inline style has to outdo the badge's own `shrink-0`, and `min-w-0` lets it get narrower
  // than its text. Beside a tag of 5 characters, one of 20 has four times the shrink factor. The
  // title keeps the whole text within reach once it is cut.
  return (
    <Badge
      caps
      title={tag}
      className={mergeClassNames('justify-start', inline ? 'max-w-40 min-w-0' : 'max-w-full')}
      style={inline ? { flexShrink: tag.length } : undefined} // long ones give way first
    >
      <span className="truncate">{tag}</span>
    </Badge>
  );
}

export const badgeVariants = classVariants(
  [
    'inline-flex w-fit shrink-0 items-center justify-center gap-1 rounded-full font-medium whitespace-nowrap',
    '[&>svg]:pointer-events-none [&>svg]:shrink-0',
    // One that leads on.
    '[a&]:relative [a&]:outline-ring [a&]:outline-offset-2 [a&]:transition-colors [a&]:focus-visible:outline-2',
    'max-lg:[a&]:after:absolute max-lg:[a&]:after:inset-x-0 max-lg:[a&]:after:-inset-y-2',
  ],
  {
    variants: {
      caps: { false: '', true: 'type-label' },
      inverse: { false: '', true: 'bg-inverse-muted text-inverse' },
      size: {
        default: 'px-2 py-0.5 text-xs [&>svg]:size-3.5',
        lg: 'gap-1.5 px-3 py-1 text-sm [&>svg]:size-4',
      },
      solid: { false: '', true: 'bg-primary text-primary-foreground' },
      variant: {
        neutral: 'bg-muted text-foreground-secondary [a&]:hover:bg-accent-active',
        apricot: 'bg-apricot-soft text-apricot',
        carmine: 'bg-carmine-soft text-carmine',
        clover: 'bg-clover-soft text-clover',
        iris: 'bg-iris-soft text-iris',
        lagoon: 'bg-lagoon-soft text-lagoon',
        mustard: 'bg-mustard-soft text-mustard',
        pine: 'bg-pine-soft text-pine',
        scarlet: 'bg-scarlet-soft text-scarlet',
        slate: 'bg-slate-soft text-slate',
      },
    },
    defaultVariants: { caps: false, inverse: false, size: 'default', solid: false, variant: 'neutral' },
  },
);

/**
 * Typed by Tone, so a new tone does not compile until it has a strong fill here. Neutral has no
 * strong colour of its own and looks like `solid`.
 */
const STRONG_FILLS: Record<Tone, string> = {
  neutral: 'bg-primary text-primary-foreground',
  apricot: 'bg-apricot-strong text-tone-foreground',
  carmine: 'bg-carmine-strong text-tone-foreground',
  clover: 'bg-clover-strong text-tone-foreground',
  iris: 'bg-iris-strong text-tone-foreground',
  lagoon: 'bg-lagoon-strong text-tone-foreground',
  mustard: 'bg-mustard-strong text-tone-foreground',
  pine: 'bg-pine-strong text-tone-foreground',
  scarlet: 'bg-scarlet-strong text-tone-foreground',
  slate: 'bg-slate-strong text-tone-foreground',
};
