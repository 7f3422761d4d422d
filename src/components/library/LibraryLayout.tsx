import { Outlet } from '@tanstack/react-router';

import { LibraryProvider } from '@/lib/library/LibraryProvider';

export function LibraryLayout() {
  return (
    <LibraryProvider>
      <Outlet />
    </LibraryProvider>
  );
}
