/*
 * Renders the path to the current page as a nav with an ordered list, in which items hold links or
 * the current page and separators stand between them as list items of their own. The list's
 * variant sets the text colour for all of them and, for `caps`, also reaches into the separators
 * to make their icons smaller.
 */
import { ChevronRight, Ellipsis } from 'lucide-react';
import type { ComponentProps } from 'react';

import { part, slottedPart } from './part';
import { classVariants, mergeClassNames } from './utils';

export function Breadcrumb(props: ComponentProps<'nav'>) {
  // The label comes before the props, so a page with a second path can name it differently.
  return <nav data-slot="breadcrumb" aria-label="Pfad" {...props} />;
}

type BreadcrumbListProps = ComponentProps<'ol'> & {
  /** `caps` for the coloured head of a content page. */
  variant?: 'default' | 'caps';
};

export function BreadcrumbList({ variant = 'default', className, ...props }: BreadcrumbListProps) {
  return (
    <ol
      data-slot="breadcrumb-list"
      data-variant={variant}
      className={mergeClassNames(breadcrumbListVariants({ variant }), className)}
      {...props}
    />
  );
}

/**
 * The selector for the separators' icons is more specific than their own `size-3.5`, so 3 wins.
 * Inside a detail hero of the article tone the accent colour changes too.
 */
const breadcrumbListVariants = classVariants('flex flex-wrap items-center gap-1.5 wrap-break-word', {
  variants: {
    variant: {
      default: 'text-sm text-muted-foreground',
      caps: [
        'type-label text-hero-accent [[data-slot=detail-hero][data-tone=article]_&]:text-hero-article-accent',
        '*:data-[slot=breadcrumb-separator]:[&>svg]:size-3',
      ],
    },
  },
});

export const BreadcrumbItem = part('li', 'breadcrumb-item', 'inline-flex min-w-0 items-center gap-1.5');

/**
 * On narrow screens the touch area grows only upwards and downwards, so that it does not reach
 * over the neighbours in the row.
 */
export const BreadcrumbLink = slottedPart(
  'a',
  'breadcrumb-link',
  'relative min-w-0 rounded-sm transition-colors hover:text-foreground',
  'outline-offset-2 outline-ring focus-visible:outline-2',
  'max-lg:after:absolute max-lg:after:inset-x-0 max-lg:after:-inset-y-3',
);

/**
 * `aria-current` tells screen readers that this last entry is the page itself, which is why it is
 * no link.
 */
export const BreadcrumbPage = part(
  'span',
  { 'data-slot': 'breadcrumb-page', 'aria-current': 'page' },
  'min-w-0 font-medium text-foreground',
);

export function BreadcrumbSeparator({ className, children, ...props }: ComponentProps<'li'>) {
  // Hidden from screen readers, which get the order from the list. Only null or undefined brings
  // the chevron; an empty string stays empty.
  return (
    <li
      data-slot="breadcrumb-separator"
      role="presentation"
      aria-hidden="true"
      className={mergeClassNames('[&>svg]:size-3.5', className)}
      {...props}
    >
      {children ?? <ChevronRight />}
    </li>
  );
}

/** Stands for hidden levels; the menu trigger around it names them. */
export function BreadcrumbEllipsis({ className, ...props }: ComponentProps<'span'>) {
  // The box is 1.25rem wide, and 0.75rem more on each side make a touch area of 2.75rem on narrow
  // screens.
  return (
    <span
      data-slot="breadcrumb-ellipsis"
      role="presentation"
      aria-hidden="true"
      className={mergeClassNames(
        'relative flex size-5 items-center justify-center [&>svg]:size-4',
        'max-lg:after:absolute max-lg:after:-inset-3',
        className,
      )}
      {...props}
    >
      <Ellipsis />
      <span className="sr-only">Weitere Ebenen</span>
    </span>
  );
}
