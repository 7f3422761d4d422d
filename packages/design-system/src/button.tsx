/*
 * Renders a button, or the caller's own element in the look of one, and blocks clicks while it is
 * busy. The variants give each size its height and, on narrow screens, an invisible touch area
 * around it. At a root size of 16px an `sm` button is 32px high, 30px inside its border, and 9px
 * more above and below make 48px; `lg` has that height already and needs no area. buttonVariants
 * is exported for elements that should only look like a button.
 */
import type { VariantProps } from 'class-variance-authority';
import { Slot } from 'radix-ui';
import type { ComponentProps, MouseEvent } from 'react';

import { Spinner } from './spinner';
import { classVariants, mergeClassNames } from './utils';

type ButtonProps = ComponentProps<'button'> &
  VariantProps<typeof buttonVariants> & {
    /**
     * Needs a single element as child, which then takes on the classes, handlers and other
     * attributes.
     */
    asChild?: boolean;
    /** Busy: shows a spinner, stays focusable and swallows clicks. */
    loading?: boolean;
  };

/**
 * `onClickCapture` is taken out of the props because they are spread last and would otherwise
 * replace the guard. No `type` is set, so inside a form the button submits unless the caller says
 * otherwise.
 */
export function Button({
  asChild = false,
  loading = false,
  variant,
  size,
  className,
  onClickCapture,
  children,
  ...props
}: ButtonProps) {
  const Element = asChild ? Slot.Root : 'button';

  // The capture phase comes before every click handler, the child's and the ancestors' included.
  function handleClickCapture(event: MouseEvent<HTMLButtonElement>) {
    // When not busy, the caller's own capture handler runs as if there were no guard; when busy,
    // it is skipped as well.
    if (!loading) return onClickCapture?.(event);
    // Stops what the browser would do by itself: submit the form or follow the link. Enter and
    // Space also arrive as clicks, and so does Enter in a field of the form when this is its
    // submit button, so no key handler is needed.
    event.preventDefault();
    // Keeps the click from the button's or link's own onClick and from those of its ancestors. An
    // `onClickCapture` further up has already run by then, as capturing goes from the outside in.
    event.stopPropagation();
  }

  // Slottable marks which child becomes the element under `asChild`, so that the spinner can stand
  // beside it in the code and still end up inside the link. `data-spinner` exempts the spinner
  // from the class that hides a busy button's direct svg children, so it takes the place of an
  // icon instead of joining it.
  return (
    <Element
      aria-busy={loading || undefined}
      className={mergeClassNames(buttonVariants({ size, variant }), className)}
      onClickCapture={handleClickCapture}
      {...props}
    >
      {loading && <Spinner aria-hidden aria-label={undefined} role="presentation" data-spinner />}
      <Slot.Slottable>{children}</Slot.Slottable>
    </Element>
  );
}

// Every button has a border, if only a transparent one, so that variants line up to the pixel. The
// touch areas reach that one pixel further, because they are measured from inside the border.
export const buttonVariants = classVariants(
  [
    'relative inline-flex items-center justify-center gap-2 rounded-full border border-transparent',
    'font-medium whitespace-nowrap cramped:whitespace-normal select-none transition-colors active:transition-none',
    'outline-ring focus-visible:outline-2 focus-visible:outline-offset-2',
    'disabled:cursor-not-allowed aria-busy:cursor-progress aria-busy:[&>svg:not([data-spinner])]:hidden',
    '[&_svg]:pointer-events-none [&_svg]:shrink-0',
    'max-lg:after:absolute max-lg:after:inset-x-[-1px]',
  ],
  {
    variants: {
      size: {
        sm: 'h-8 cramped:h-auto cramped:min-h-8 px-[11px] text-sm max-lg:after:inset-y-[-9px] [&_svg]:size-4',
        md: 'h-10 cramped:h-auto cramped:min-h-10 px-[15px] text-base max-lg:after:inset-y-[-5px] [&_svg]:size-5',
        lg: 'h-12 cramped:h-auto cramped:min-h-12 px-[23px] text-base font-semibold max-lg:after:hidden [&_svg]:size-5',
        icon: 'size-10 max-lg:after:inset-[-5px] [&_svg]:size-5',
        'icon-sm': 'size-8 max-lg:after:inset-[-9px] [&_svg]:size-4',
      },
      variant: {
        primary: [
          'bg-primary text-primary-foreground hover:bg-primary-hover active:bg-primary-active',
          'disabled:bg-disabled disabled:text-disabled',
        ],
        brand: [
          'bg-brand text-brand-foreground hover:bg-brand-hover active:bg-brand-active',
          'disabled:bg-disabled disabled:text-disabled',
        ],
        destructive: [
          'bg-destructive text-destructive-foreground hover:bg-destructive-hover active:bg-destructive-active',
          'disabled:bg-disabled disabled:text-disabled',
        ],
        secondary: [
          'border-secondary bg-background text-foreground hover:bg-accent active:bg-accent-active',
          'disabled:border-border disabled:bg-background disabled:text-disabled',
        ],
        subtle: [
          'border-border bg-background text-foreground hover:bg-accent active:bg-accent-active',
          'disabled:bg-background disabled:text-disabled',
        ],
        elevated: [
          'bg-background text-foreground shadow-md hover:bg-accent active:bg-accent-active',
          'disabled:bg-background disabled:text-disabled disabled:shadow-none',
        ],
        ghost: [
          'text-foreground hover:bg-accent active:bg-accent-active',
          'disabled:bg-transparent disabled:text-disabled',
        ],
        inverse: [
          'text-inverse outline-inverse hover:bg-inverse-muted active:bg-inverse-active',
          'disabled:bg-transparent disabled:text-inverse-muted',
        ],
        link: [
          'h-auto rounded-sm border-0 px-0 text-link underline underline-offset-2',
          'hover:text-link-hover active:text-link-active disabled:text-disabled disabled:no-underline',
          'max-lg:after:inset-x-0 max-lg:after:inset-y-[-12px] max-lg:after:block',
        ],
        image: [
          'h-auto min-h-11 flex-col rounded-lg px-0 text-sm font-normal whitespace-normal text-muted-foreground',
          'hover:bg-accent active:bg-accent-active disabled:bg-transparent disabled:text-disabled',
          '[&_img]:rounded-lg [&_svg]:size-4',
        ],
      },
    },
    defaultVariants: { size: 'md', variant: 'primary' },
  },
);
