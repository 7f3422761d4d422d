import { useSidebar } from '@veltrana/design-system/sidebar';
import { useEffect } from 'react';

import { registerSidebarToggle } from './sidebarToggle';

/** Stands inside the frame and lends its sidebar to the menu. */
export function SidebarToggleRegistrar() {
  const { toggleSidebar } = useSidebar();
  useEffect(() => registerSidebarToggle(toggleSidebar), [toggleSidebar]);
  return null;
}
