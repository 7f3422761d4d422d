import type { VariantProps } from 'class-variance-authority';
import { Slot } from 'radix-ui';
import type { ComponentProps } from 'react';

import { slottedPart } from './part';
import { classVariants, mergeClassNames } from './utils';

type AsChild = { asChild?: boolean };

export const sidebarMenuButtonVariants = classVariants(
  [
    'flex w-full min-w-0 items-center gap-2 rounded-md px-2 text-left text-sm transition-colors',
    'hover:bg-accent active:bg-accent-active',
    'focus-visible:outline-2 focus-visible:-outline-offset-2 focus-visible:outline-ring',
    '[&>span:last-child]:truncate [&_svg]:size-4 [&_svg]:shrink-0 [&_svg]:text-icon',
    'data-[active=true]:bg-selected data-[active=true]:font-semibold data-[active=true]:text-selected',
    'data-[active=true]:[&_svg]:text-selected-icon dark:font-medium dark:data-[active=true]:font-bold',
    'disabled:pointer-events-none disabled:text-disabled disabled:[&_svg]:text-disabled',
    'aria-disabled:pointer-events-none aria-disabled:text-disabled aria-disabled:[&_svg]:text-disabled',
    // Room for what stands at the end of the row.
    'has-[~[data-sidebar=menu-action]]:pr-9 has-[~[data-sidebar=menu-badge]]:pr-9',
    '*:data-[sidebar=menu-marker]:w-4 *:data-[sidebar=menu-marker]:shrink-0',
  ],
  {
    variants: {
      size: {
        sm: 'h-8',
        md: 'h-9',
        lg: [
          'min-h-9 items-start py-2',
          '*:data-[sidebar=menu-marker]:h-5 [&_svg]:translate-y-0.5', // both meet the first line of text
        ],
      },
    },
    defaultVariants: { size: 'md' },
  },
);

type SidebarMenuButtonProps = ComponentProps<'button'> &
  VariantProps<typeof sidebarMenuButtonVariants> &
  AsChild & { isActive?: boolean };

export function SidebarMenuButton({
  asChild = false,
  isActive = false,
  size,
  className,
  ...props
}: SidebarMenuButtonProps) {
  const Element = asChild ? Slot.Root : 'button';
  return (
    <Element
      data-sidebar="menu-button"
      data-active={isActive}
      data-size={size ?? 'md'}
      className={mergeClassNames('peer/menu-button', sidebarMenuButtonVariants({ size }), className)}
      {...props}
    />
  );
}

type SidebarMenuActionProps = ComponentProps<'button'> &
  AsChild & {
    /** Out of sight until the row is hovered or holds the focus. */
    showOnHover?: boolean;
  };

export function SidebarMenuAction({
  asChild = false,
  showOnHover = false,
  className,
  ...props
}: SidebarMenuActionProps) {
  const Element = asChild ? Slot.Root : 'button';
  return (
    <Element
      data-sidebar="menu-action"
      className={mergeClassNames(
        iconActionClasses,
        'absolute top-1.5 right-1.5 peer-data-[size=sm]/menu-button:top-1',
        showOnHover && [
          'opacity-0 data-[state=open]:opacity-100',
          '[li:hover>&]:opacity-100 [li:focus-within>&]:opacity-100',
          '[@media(hover:none)]:opacity-100', // nobody can hover there
        ],
        className,
      )}
      {...props}
    />
  );
}

export const sidebarMenuBadgeVariants = classVariants(
  [
    'pointer-events-none absolute right-1.5 flex items-center justify-center text-xs tabular-nums select-none',
    '[&_svg]:size-3.5',
  ],
  {
    variants: {
      variant: {
        count: [
          'top-1.5 h-6 min-w-6 text-muted-foreground peer-data-[size=sm]/menu-button:top-1',
          'peer-data-[active=true]/menu-button:text-selected',
        ],
        unread: [
          'top-2 h-5 min-w-5 rounded-full bg-slate-strong px-1.5 font-semibold text-tone-foreground',
          'peer-data-[size=sm]/menu-button:top-1.5',
        ],
      },
    },
    defaultVariants: { variant: 'count' },
  },
);

type SidebarMenuBadgeProps = ComponentProps<'div'> & VariantProps<typeof sidebarMenuBadgeVariants>;

export function SidebarMenuBadge({ variant, className, ...props }: SidebarMenuBadgeProps) {
  return (
    <div
      data-sidebar="menu-badge"
      className={mergeClassNames(sidebarMenuBadgeVariants({ variant }), className)}
      {...props}
    />
  );
}

type SidebarMenuSubButtonProps = ComponentProps<'a'> & AsChild & { isActive?: boolean };

/** The row of a nested list. */
export function SidebarMenuSubButton({
  asChild = false,
  isActive = false,
  className,
  ...props
}: SidebarMenuSubButtonProps) {
  const Element = asChild ? Slot.Root : 'a';
  return (
    <Element
      data-sidebar="menu-sub-button"
      data-active={isActive}
      data-size="sm"
      className={mergeClassNames('peer/menu-button', sidebarMenuButtonVariants({ size: 'sm' }), className)}
      {...props}
    />
  );
}

const iconActionClasses = [
  'flex size-6 shrink-0 items-center justify-center rounded-md text-icon transition-colors',
  'hover:bg-accent hover:text-foreground active:bg-accent-active focus-visible:outline-2 focus-visible:outline-ring',
  '[&_svg]:pointer-events-none [&_svg]:size-4 [&_svg]:shrink-0',
  // A finger needs more than 24 px.
  "relative after:absolute after:-inset-2.5 after:content-[''] lg:after:hidden",
];

export const SidebarGroupAction = slottedPart(
  'button',
  { 'data-sidebar': 'group-action' },
  iconActionClasses,
);
