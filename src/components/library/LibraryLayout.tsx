import { Outlet } from '@tanstack/react-router';

import { LibraryProvider } from '@/lib/library/LibraryProvider';

/** Stands around every page below `/library`. */
export function LibraryLayout() {
  return (
    <LibraryProvider>
      <Outlet />
    </LibraryProvider>
  );
}
