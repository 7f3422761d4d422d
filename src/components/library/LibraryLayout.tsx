import { Outlet, useParams } from '@tanstack/react-router';

import { LibraryProvider } from '@/lib/library/LibraryProvider';

import { LibrarySidebar } from './frame/LibrarySidebar';

/** Stays while people move through the library, and so do catalogue, bookmarks and the open branches of the tree. */
export function LibraryLayout() {
  const activeContentId = useParams({
    strict: false,
    // Addresses name contents by their ids, and places by their slugs.
    select: (params) => Object.entries(params).find(([name]) => name.endsWith('Id'))?.[1],
  });
  return (
    <LibraryProvider>
      <LibrarySidebar activeContentId={activeContentId} />
      <Outlet />
    </LibraryProvider>
  );
}
