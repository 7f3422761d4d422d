/*
 * Puts the favorites page at its address, without a loader of its own.
 */
import { createFileRoute } from '@tanstack/react-router';

import { LibraryFavoritesPage } from '@/components/library/LibraryFavoritesPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/library/favorites')({
  component: LibraryFavoritesPage,
});
