/*
 * Puts the section's sidebar beside whatever child route the `Outlet` shows.
 */
import { Outlet } from '@tanstack/react-router';

import { PersonalSpaceSidebar } from './PersonalSpaceSidebar';

export function PersonalSpaceLayout() {
  return (
    <>
      <PersonalSpaceSidebar />
      <Outlet />
    </>
  );
}
