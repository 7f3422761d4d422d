import type { VariantProps } from 'class-variance-authority';
import { Slot } from 'radix-ui';
import {
  type ComponentProps,
  type KeyboardEvent,
  type PointerEvent,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { createPortal } from 'react-dom';

import {
  clampSidebarWidth,
  SIDEBAR_DEFAULT_WIDTH,
  SIDEBAR_MAX_WIDTH,
  SIDEBAR_MIN_WIDTH,
  SIDEBAR_WIDTH_STEP,
  useSidebar,
} from './sidebar-state';
import { Skeleton } from './skeleton';
import { classVariants, mergeClassNames } from './utils';

export { SidebarProvider, useSidebar } from './sidebar-state';
export { SidebarTrigger } from './sidebar-trigger';

type SidebarProps = ComponentProps<'nav'> & {
  /** `none`: a plain column for places that need no state, such as a sheet. */
  collapsible?: 'offcanvas' | 'none';
};

export function Sidebar({ collapsible = 'offcanvas', className, ...props }: SidebarProps) {
  if (collapsible === 'offcanvas') return <CollapsibleSidebar className={className} {...props} />;

  return (
    <nav
      data-slot="sidebar"
      className={mergeClassNames('flex h-full w-(--sidebar-width) flex-col border-r bg-card', className)}
      {...props}
    />
  );
}

function CollapsibleSidebar({ className, children, ...props }: ComponentProps<'nav'>) {
  const { open, state, setOpen, pendingOpen } = useSidebar();

  const openIfPending = useEffectEvent(() => {
    if (pendingOpen.current) setOpen(true);
  });

  // On arrival only, and before the first paint: the section appears with its sidebar.
  useLayoutEffect(() => openIfPending(), []);

  return (
    <div
      data-slot="sidebar"
      data-state={state}
      data-collapsible={open ? '' : 'offcanvas'}
      className="group/sidebar shrink-0"
    >
      <div
        data-slot="sidebar-gap"
        className={mergeClassNames(
          'w-(--sidebar-width) transition-[width] duration-200 ease-linear motion-reduce:transition-none',
          'group-data-[collapsible=offcanvas]/sidebar:w-0',
          'group-has-data-[resizing=true]/sidebar:transition-none',
        )}
      />
      <nav
        data-slot="sidebar-container"
        inert={!open}
        className={mergeClassNames(
          'fixed top-[var(--app-title-bar-height,0px)] bottom-0 left-(--sidebar-offset) z-10',
          'h-[calc(100svh-var(--app-title-bar-height,0px))] w-(--sidebar-width) border-r bg-card',
          'transition-[left] duration-200 ease-linear motion-reduce:transition-none',
          'group-data-[collapsible=offcanvas]/sidebar:left-[calc(var(--sidebar-offset)-var(--sidebar-width))]',
          'dark:border-transparent dark:bg-page dark:p-2',
          className,
        )}
        {...props}
      >
        <div
          data-sidebar="sidebar"
          className="dark:bg-card-lift/70 dark:shadow-lift flex size-full flex-col dark:overflow-hidden dark:rounded-xl"
        >
          {children}
        </div>
        <SidebarResizeHandle />
      </nav>
    </div>
  );
}

function SidebarResizeHandle() {
  const { width, setWidth, commitWidth } = useSidebar();
  const [isResizing, setIsResizing] = useState(false);
  const drag = useRef<{ startX: number; startWidth: number; width: number } | null>(null);

  function startDrag(event: PointerEvent<HTMLDivElement>) {
    if (event.button !== 0) return;
    event.preventDefault();
    event.currentTarget.setPointerCapture(event.pointerId);
    drag.current = { startX: event.clientX, startWidth: width, width };
    setIsResizing(true);
  }

  function followPointer(event: PointerEvent) {
    if (!drag.current) return;
    const { startX, startWidth } = drag.current;
    drag.current.width = clampSidebarWidth(startWidth + event.clientX - startX);
    setWidth(drag.current.width);
  }

  // Runs for a released button and again for the capture it ends, or for a capture lost on its own.
  function endDrag() {
    if (!drag.current) return;
    commitWidth(drag.current.width);
    drag.current = null;
    setIsResizing(false);
  }

  function resizeByKey(event: KeyboardEvent) {
    const nextWidth = widthByKey(event.key, width);
    if (nextWidth === null) return;
    event.preventDefault();
    commitWidth(nextWidth);
  }

  return (
    <div
      role="separator"
      aria-orientation="vertical"
      aria-label="Breite der Seitenleiste"
      aria-valuemin={SIDEBAR_MIN_WIDTH}
      aria-valuemax={SIDEBAR_MAX_WIDTH}
      aria-valuenow={width}
      tabIndex={0}
      data-sidebar="resize-handle"
      data-resizing={isResizing || undefined}
      onPointerDown={startDrag}
      onPointerMove={followPointer}
      onPointerUp={endDrag}
      onLostPointerCapture={endDrag}
      onKeyDown={resizeByKey}
      onDoubleClick={() => commitWidth(SIDEBAR_DEFAULT_WIDTH)}
      className={mergeClassNames(
        'absolute inset-y-0 left-[calc(100%+1px)] z-10 w-2 cursor-col-resize touch-none outline-none',
        'after:absolute after:inset-y-0 after:-left-px after:w-0.5 after:transition-colors',
        'hover:after:bg-secondary data-[resizing=true]:after:bg-secondary focus-visible:after:bg-primary',
      )}
    >
      {/* Keeps the cursor, and everything below from reacting, while the pointer is ahead of the handle. */}
      {isResizing && createPortal(<div className="fixed inset-0 z-50 cursor-col-resize" />, document.body)}
    </div>
  );
}

function widthByKey(key: string, width: number) {
  switch (key) {
    case 'ArrowLeft':
      return width - SIDEBAR_WIDTH_STEP;
    case 'ArrowRight':
      return width + SIDEBAR_WIDTH_STEP;
    case 'Home':
      return SIDEBAR_MIN_WIDTH;
    case 'End':
      return SIDEBAR_MAX_WIDTH;
    default:
      return null;
  }
}

/** The main area beside the sidebar. */
export function SidebarInset({ className, ...props }: ComponentProps<'main'>) {
  return (
    <main
      data-slot="sidebar-inset"
      className={mergeClassNames('flex min-w-0 flex-1 flex-col bg-page', className)}
      {...props}
    />
  );
}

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
        'flex min-h-0 flex-1 flex-col overflow-y-auto overscroll-contain',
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
      className={mergeClassNames('flex flex-col gap-2 border-t p-2', className)}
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

const iconActionClasses = [
  'flex size-6 shrink-0 items-center justify-center rounded-md text-icon transition-colors',
  'hover:bg-accent hover:text-foreground active:bg-accent-active focus-visible:outline-2 focus-visible:outline-ring',
  '[&_svg]:pointer-events-none [&_svg]:size-4 [&_svg]:shrink-0',
  // A finger needs more than 24 px.
  "relative after:absolute after:-inset-2.5 after:content-[''] lg:after:hidden",
];

export function SidebarGroupAction({
  asChild = false,
  className,
  ...props
}: ComponentProps<'button'> & AsChild) {
  const Element = asChild ? Slot.Root : 'button';
  return (
    <Element
      data-sidebar="group-action"
      className={mergeClassNames(iconActionClasses, className)}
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

export const sidebarMenuButtonVariants = classVariants(
  [
    'flex w-full min-w-0 items-center gap-2 rounded-md px-2 text-left text-sm outline-none transition-colors',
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
