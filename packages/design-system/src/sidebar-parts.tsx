/*
 * Supplies the building blocks that fill a sidebar, nearly all of them plain elements with fixed
 * classes made by `part`. They hold no state and know each other only through CSS: `data-sidebar`
 * names a block, and some classes look for that name or for a parent's group. Header, content and
 * footer are meant as children of one flex column, and menu entries are list items for the
 * `SidebarMenu` list.
 */
import type { ComponentProps } from 'react';

import { part, slottedPart } from './part';
import { Skeleton } from './skeleton';
import { mergeClassNames } from './utils';

/** The main area beside the sidebar. */
export const SidebarInset = part('main', 'sidebar-inset', 'flex min-w-0 flex-1 flex-col bg-page');

/**
 * An object in place of a slot name is passed on as it is, so this part carries `data-sidebar` and
 * no `data-slot`; its display name comes from the same attribute.
 */
export const SidebarHeader = part('div', { 'data-sidebar': 'header' }, 'flex flex-col gap-2 p-2');

/**
 * The only one of the three areas that scrolls: it takes the height that header and footer leave,
 * and `overscroll-contain` keeps the page from scrolling on at its end.
 */
export const SidebarContent = part(
  'div',
  { 'data-sidebar': 'content' },
  'flex min-h-0 flex-1 flex-col overflow-y-auto overscroll-contain [scrollbar-width:thin]',
);

export const SidebarFooter = part(
  'div',
  { 'data-sidebar': 'footer' },
  'flex flex-col gap-2 border-t px-3 py-2',
);

export const SidebarSeparator = part('div', { 'data-sidebar': 'separator' }, 'mx-4 border-t');

export const SidebarGroup = part('div', { 'data-sidebar': 'group' }, 'flex min-w-0 flex-col px-3 py-2');

/** A group's label with the actions that follow it. */
export const SidebarGroupHeader = part(
  'div',
  { 'data-sidebar': 'group-header' },
  'flex items-center gap-1 *:data-[sidebar=group-label]:flex-1',
);

/**
 * A plain label is a `div`. With `asChild` and a button as the child, the `[button&]` classes
 * apply too, so only a label that can be pressed gets the pointer and the hover colour.
 */
export const SidebarGroupLabel = slottedPart(
  'div',
  { 'data-sidebar': 'group-label' },
  'type-label flex h-8 min-w-0 items-center rounded-md px-2 text-muted-foreground outline-offset-2',
  '[button&]:cursor-pointer [button&]:transition-colors [button&]:hover:text-foreground',
  'focus-visible:outline-2 focus-visible:outline-ring',
);

export const SidebarGroupContent = part('div', { 'data-sidebar': 'group-content' }, 'w-full text-sm');

export const SidebarMenu = part('ul', { 'data-sidebar': 'menu' }, 'flex w-full min-w-0 flex-col gap-0.5');

/**
 * The named group lets what is inside react to hover or focus anywhere in the entry, and
 * `relative` makes the entry the frame for absolutely placed children.
 */
export const SidebarMenuItem = part('li', { 'data-sidebar': 'menu-item' }, 'group/menu-item relative');

export const SidebarMenuEmpty = part(
  'li',
  { 'data-sidebar': 'menu-empty' },
  'px-2 py-1.5 text-sm text-muted-foreground',
);

type SidebarMenuSkeletonProps = ComponentProps<'li'> & {
  /** Length of the bar; a list of them looks calmer when it varies. */
  width?: string;
};

/**
 * Stands in for an entry while the menu loads and is hidden from screen readers. `width` takes any
 * CSS length and goes into the style, since class names put together at run time would have no
 * CSS.
 */
export function SidebarMenuSkeleton({ width = '70%', className, ...props }: SidebarMenuSkeletonProps) {
  return (
    <li
      data-sidebar="menu-skeleton"
      aria-hidden="true"
      className={mergeClassNames('flex h-9 items-center gap-2 px-2', className)}
      {...props}
    >
      <Skeleton className="size-4 rounded-sm" />
      <Skeleton className="h-4" style={{ width }} />
    </li>
  );
}

export const SidebarMenuSubItem = part('li', { 'data-sidebar': 'menu-sub-item' }, 'group/menu-item relative');
