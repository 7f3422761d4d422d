import { createFileRoute } from '@tanstack/react-router';

import { LibraryLayout } from '@/components/library/LibraryLayout';
import { askForCatalog } from '@/lib/library/useLibraryCatalog';

export const Route = createFileRoute('/_authed/_onboarded/_free/library')({
  loader: ({ context: { queryClient } }) => askForCatalog(queryClient),
  staleTime: Infinity, // later its screen asks, and another run would hold the page back
  component: LibraryLayout,
});
