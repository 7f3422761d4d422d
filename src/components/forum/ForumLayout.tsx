import { Outlet } from '@tanstack/react-router';

import { ForumSidebar } from './ForumSidebar';

/** Stays while people move through the forum. */
export function ForumLayout() {
  return (
    <>
      <ForumSidebar />
      <Outlet />
    </>
  );
}
