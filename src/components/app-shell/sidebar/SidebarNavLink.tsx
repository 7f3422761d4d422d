import { Link } from '@tanstack/react-router';
import { SidebarMenuButton, SidebarMenuItem } from '@veltrana/design-system/sidebar';
import type { LucideIcon } from 'lucide-react';
import type { ReactNode } from 'react';

type SidebarNavLinkProps = {
  to: string;
  params?: Record<string, string>;
  search?: Record<string, unknown>;
  icon: LucideIcon;
  label: string;
  isActive: boolean;
  /** Shown on hover. */
  title?: string;
  /** Beside the link: a badge, or a menu. */
  children?: ReactNode;
};

/** An entry of a section's sidebar, inside its `SidebarMenu`. */
export function SidebarNavLink({
  icon: Icon,
  label,
  isActive,
  title,
  children,
  ...link
}: SidebarNavLinkProps) {
  return (
    <SidebarMenuItem>
      <SidebarMenuButton asChild isActive={isActive}>
        {/* Exact, or the section's first page would call itself current on all others as well. */}
        <Link
          {...link}
          title={title}
          activeOptions={{ exact: true }}
          aria-current={isActive ? 'page' : undefined}
        >
          <Icon aria-hidden />
          <span>{label}</span>
        </Link>
      </SidebarMenuButton>
      {children}
    </SidebarMenuItem>
  );
}
