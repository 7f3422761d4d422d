/*
 * Lays out list rows from small parts: media, content with title and description, and actions. A
 * row is one positioned box, and the link in its title stretches an invisible layer over that box,
 * so the whole row can be pressed while the link stays an ordinary element. LinkedItem puts the
 * parts together for the common case; other rows can combine them directly.
 */
import { Slot } from 'radix-ui';
import type { ComponentProps, ReactElement, ReactNode } from 'react';

import { part } from './part';
import { classVariants, mergeClassNames } from './utils';

type ItemGroupProps = ComponentProps<'div'> & {
  /** `flush`: rows without a sheet of their own, in line with the text around them. */
  variant?: 'card' | 'flush';
};

export function ItemGroup({ variant = 'card', className, ...props }: ItemGroupProps) {
  return (
    <div
      role="list"
      data-slot="item-group"
      data-variant={variant}
      className={mergeClassNames(itemGroupVariants({ variant }), className)}
      {...props}
    />
  );
}

/**
 * A flush group takes the side padding from its rows, and the outer padding from the first and
 * last, so their content lines up with the surrounding text. It finds rows by the `item` slot and
 * only as direct children.
 */
const itemGroupVariants = classVariants('flex flex-col divide-y divide-subtle', {
  variants: {
    variant: {
      card: 'overflow-hidden rounded-lg bg-card shadow-card',
      flush: '*:data-[slot=item]:px-0 *:data-[slot=item]:first:pt-0 *:data-[slot=item]:last:pb-0',
    },
  },
});

type ItemProps = ComponentProps<'div'> & { asChild?: boolean; confirmed?: boolean };

export function Item({ asChild = false, confirmed = false, className, ...props }: ItemProps) {
  const Element = asChild ? Slot.Root : 'div';

  // `|| undefined` leaves the attribute out for an unconfirmed row. React would write a plain
  // false as data-confirmed="false", which a selector for the mere attribute still matches.
  return (
    <Element
      role="listitem"
      data-slot="item"
      data-confirmed={confirmed || undefined}
      className={mergeClassNames(itemVariants({ confirmed }), className)}
      {...props}
    />
  );
}

/**
 * `relative` is what the link's after layer measures itself against. A confirmed row swaps its
 * 16px left padding for a 4px border and 12px padding, so its content does not shift.
 */
const itemVariants = classVariants(
  [
    'group/item relative flex items-center gap-3 cramped:flex-wrap px-4 py-3 text-sm outline-ring transition-colors',
    'has-[[data-slot=item-link]:hover]:bg-card-hover has-[[data-slot=item-link]:active]:bg-card-active',
    'inset-ring-ring aria-[current=true]:inset-ring',
  ],
  {
    variants: {
      confirmed: { false: '', true: 'border-l-4 border-l-clover-strong bg-clover-soft pl-3' },
    },
  },
);

export const ItemMedia = part(
  'div',
  'item-media',
  'flex shrink-0 items-center justify-center',
  '[[data-slot=item]:has([data-slot=item-description])_&]:self-start',
);

export const ItemContent = part(
  'div',
  'item-content',
  'flex min-w-0 flex-1 flex-col gap-0.5 cramped:basis-32',
);

export const ItemTitle = part('div', 'item-title', 'flex items-center gap-2 font-medium text-foreground');

export const ItemDescription = part('p', 'item-description', 'line-clamp-2 text-muted-foreground');

/**
 * `relative z-10` lifts the actions above the link's stretched layer; without it a press on a
 * button here would land on the link.
 */
export const ItemActions = part(
  'div',
  'item-actions',
  'relative z-10 flex items-center gap-1 max-lg:gap-2',
  // The icon ends where the other rows' text does, not the invisible square around it.
  'has-[>:is(a,button).size-8:last-child]:-mr-2',
);

type ItemLinkProps = ComponentProps<'a'> & { asChild?: boolean; lines?: 1 | 3 };

export function ItemLink({ asChild = false, lines, className, ...props }: ItemLinkProps) {
  const Element = asChild ? Slot.Root : 'a';

  return (
    <Element
      data-slot="item-link"
      className={mergeClassNames(itemLinkVariants({ lines }), className)}
      {...props}
    />
  );
}

/**
 * The after layer fills the nearest positioned ancestor, so a positioned element between link and
 * item would shrink the area that can be pressed. Truncating the text does not cut the layer off,
 * since its containing block lies outside the link. The focus outline is drawn on the layer too,
 * and so surrounds the row.
 */
const itemLinkVariants = classVariants(
  [
    'min-w-0 text-left outline-none after:absolute after:inset-0 after:rounded-lg',
    'after:outline-ring focus-visible:after:outline-2 focus-visible:after:-outline-offset-2',
  ],
  {
    variants: { lines: { 1: 'truncate', 3: 'line-clamp-3' } },
    defaultVariants: { lines: 1 },
  },
);

type LinkedItemProps = Pick<ItemLinkProps, 'lines'> & {
  media?: ReactNode;
  /** Named by what it leads to. All of the row can be pressed. */
  link: ReactElement;
  description?: ReactNode;
  /** At the end of the row. */
  children?: ReactNode;
};

/** The usual row of a list: a sign, a name that leads somewhere, and a line about it. */
export function LinkedItem({ media, link, lines, description, children }: LinkedItemProps) {
  // Children stand directly in the row, beneath the link's layer unless they are lifted above it.
  // Buttons therefore belong in ItemActions.
  return (
    <Item>
      {media && <ItemMedia>{media}</ItemMedia>}
      <ItemContent>
        <ItemTitle>
          <ItemLink asChild lines={lines}>
            {link}
          </ItemLink>
        </ItemTitle>
        {description && <ItemDescription>{description}</ItemDescription>}
      </ItemContent>
      {children}
    </Item>
  );
}
