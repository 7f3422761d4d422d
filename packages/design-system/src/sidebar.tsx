// Nothing but a front door: pages draw the plain parts while they load, and must not fetch the others for that.
export { Sidebar } from './sidebar-panel';
export {
  SidebarContent,
  SidebarFooter,
  SidebarGroup,
  SidebarGroupContent,
  SidebarGroupHeader,
  SidebarGroupLabel,
  SidebarHeader,
  SidebarInset,
  SidebarMenu,
  SidebarMenuEmpty,
  SidebarMenuItem,
  SidebarMenuSkeleton,
  SidebarMenuSubItem,
  SidebarSeparator,
} from './sidebar-parts';
export {
  SidebarGroupAction,
  SidebarMenuAction,
  SidebarMenuBadge,
  sidebarMenuBadgeVariants,
  SidebarMenuButton,
  sidebarMenuButtonVariants,
  SidebarMenuSubButton,
} from './sidebar-rows';
export { SidebarProvider, useArrivingSidebar, useSidebar } from './sidebar-state';
export { SidebarTrigger } from './sidebar-trigger';
