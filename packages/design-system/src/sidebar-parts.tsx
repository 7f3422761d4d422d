import { Slot } from 'radix-ui';
import type { ComponentProps } from 'react';

import { part } from './part';
import { Skeleton } from './skeleton';
import { mergeClassNames } from './utils';

/** The main area beside the sidebar. */
export const SidebarInset = part('main', 'sidebar-inset', 'flex min-w-0 flex-1 flex-col bg-page');

export function SidebarHeader({ className, ...props }: ComponentProps<'div'>) {
  return (
    <div data-sidebar="header" className={mergeClassNames('flex flex-col gap-2 p-2', className)} {...props} />
  );
}

export function SidebarContent({ className, ...props }: ComponentProps<'div'>) {
  return (
    <div
      data-sidebar="content"
      className={mergeClassNames(
        'flex min-h-0 flex-1 flex-col overflow-y-auto overscroll-contain [scrollbar-width:thin]',
        className,
      )}
      {...props}
    />
  );
}

export function SidebarFooter({ className, ...props }: ComponentProps<'div'>) {
  return (
    <div
      data-sidebar="footer"
      className={mergeClassNames('flex flex-col gap-2 border-t px-3 py-2', className)}
      {...props}
    />
  );
}

export function SidebarSeparator({ className, ...props }: ComponentProps<'div'>) {
  return <div data-sidebar="separator" className={mergeClassNames('mx-4 border-t', className)} {...props} />;
}

export function SidebarGroup({ className, ...props }: ComponentProps<'div'>) {
  return (
    <div
      data-sidebar="group"
      className={mergeClassNames('flex min-w-0 flex-col px-3 py-2', className)}
      {...props}
    />
  );
}

/** A group's label with the actions that follow it. */
export function SidebarGroupHeader({ className, ...props }: ComponentProps<'div'>) {
  return (
    <div
      data-sidebar="group-header"
      className={mergeClassNames('flex items-center gap-1 *:data-[sidebar=group-label]:flex-1', className)}
      {...props}
    />
  );
}

type AsChild = { asChild?: boolean };

export function SidebarGroupLabel({ asChild = false, className, ...props }: ComponentProps<'div'> & AsChild) {
  const Element = asChild ? Slot.Root : 'div';
  return (
    <Element
      data-sidebar="group-label"
      className={mergeClassNames(
        'type-label flex h-8 min-w-0 items-center rounded-md px-2 text-muted-foreground outline-offset-2',
        '[button&]:cursor-pointer [button&]:transition-colors [button&]:hover:text-foreground',
        'focus-visible:outline-2 focus-visible:outline-ring',
        className,
      )}
      {...props}
    />
  );
}

export function SidebarGroupContent({ className, ...props }: ComponentProps<'div'>) {
  return (
    <div data-sidebar="group-content" className={mergeClassNames('w-full text-sm', className)} {...props} />
  );
}

export function SidebarMenu({ className, ...props }: ComponentProps<'ul'>) {
  return (
    <ul
      data-sidebar="menu"
      className={mergeClassNames('flex w-full min-w-0 flex-col gap-0.5', className)}
      {...props}
    />
  );
}

export function SidebarMenuItem({ className, ...props }: ComponentProps<'li'>) {
  return (
    <li
      data-sidebar="menu-item"
      className={mergeClassNames('group/menu-item relative', className)}
      {...props}
    />
  );
}

export function SidebarMenuEmpty({ className, ...props }: ComponentProps<'li'>) {
  return (
    <li
      data-sidebar="menu-empty"
      className={mergeClassNames('px-2 py-1.5 text-sm text-muted-foreground', className)}
      {...props}
    />
  );
}

type SidebarMenuSkeletonProps = ComponentProps<'li'> & {
  /** Length of the bar; a list of them looks calmer when it varies. */
  width?: string;
};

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

export function SidebarMenuSubItem({ className, ...props }: ComponentProps<'li'>) {
  return (
    <li
      data-sidebar="menu-sub-item"
      className={mergeClassNames('group/menu-item relative', className)}
      {...props}
    />
  );
}
