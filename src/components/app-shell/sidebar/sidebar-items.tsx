import { SidebarHeader, SidebarTrigger, useSidebar } from '@veltrana/design-system/sidebar';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps, ReactNode } from 'react';

import { useIsMobile } from '@/hooks/use-mobile';

import { APP_SIDEBAR_HEADER_CLASS, useIsAppShellSidebarSuppressed } from '../app-shell';

// Apart from the rest of the frame: pages without a session draw parts of that one, but never a sidebar that opens.

type AppSidebarHeaderProps = Omit<ComponentProps<typeof SidebarHeader>, 'title'> & {
  title: ReactNode;
  /** Beside the title. */
  badge?: ReactNode;
  description?: ReactNode;
};

export function AppSidebarHeader({
  title,
  badge,
  description,
  className,
  children,
  ...props
}: AppSidebarHeaderProps) {
  return (
    <SidebarHeader className={mergeClassNames(APP_SIDEBAR_HEADER_CLASS, className)} {...props}>
      <div className="flex items-center justify-between gap-2">
        <div className="flex min-w-0 items-center gap-2">
          <h2 className="type-card-title truncate">{title}</h2>
          {badge}
        </div>
        <SidebarTrigger />
      </div>
      {description && <p className="text-muted-foreground text-sm">{description}</p>}
      {children}
    </SidebarHeader>
  );
}

export function AppSidebarPerson({
  avatar,
  name,
  email,
  className,
  ...props
}: ComponentProps<'div'> & { avatar: ReactNode; name: string; email: string }) {
  return (
    <div
      data-slot="app-sidebar-person"
      className={mergeClassNames('flex items-center gap-3 pt-4 pb-1', className)}
      {...props}
    >
      <span
        className={mergeClassNames(
          'flex size-10 shrink-0 items-center justify-center overflow-hidden rounded-full bg-brand text-sm',
          'font-bold text-brand-foreground [&_img]:size-full [&_img]:object-cover',
        )}
      >
        {avatar}
      </span>
      <span className="flex min-w-0 flex-col">
        <span className="truncate text-sm font-medium">{name}</span>
        <span className="text-muted-foreground truncate text-xs">{email}</span>
      </span>
    </div>
  );
}

/** Opens the closed sidebar from a page's header. Phones have a section bar instead. */
export function AppShellSidebarButton() {
  const isMobile = useIsMobile();
  const { open } = useSidebar();
  const isHidden = useIsAppShellSidebarSuppressed() || open;
  if (isMobile) return null;
  return (
    <span
      data-slot="app-shell-sidebar-button"
      data-state={isHidden ? 'hidden' : 'shown'}
      inert={isHidden}
      className={mergeClassNames(standInToggleClasses, 'not-only:data-[state=hidden]:-me-2')}
    >
      <SidebarTrigger />
    </span>
  );
}

/** Opens the closed sidebar from the title bar. */
export function AppTitleBarSidebarButton() {
  const { open } = useSidebar();
  return (
    <span
      data-slot="app-title-bar-sidebar-button"
      data-state={open ? 'hidden' : 'shown'}
      inert={open}
      className={mergeClassNames(standInToggleClasses, 'data-[state=hidden]:-me-2')}
    >
      <SidebarTrigger />
    </span>
  );
}

// Hidden toggles stay mounted and give up their width, so that what follows glides into place.
const standInToggleClasses = [
  'flex w-8 shrink-0 transition-[width,margin,opacity] duration-200 ease-linear motion-reduce:transition-none',
  'data-[state=hidden]:w-0 data-[state=hidden]:opacity-0',
];
