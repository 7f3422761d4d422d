import { Outlet } from '@tanstack/react-router';

import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';

import { FlashcardsSidebar } from './FlashcardsSidebar';

/** Stays while people move through their cards and sets, and so do the open branches of the set tree. */
export function FlashcardsLayout() {
  usePageTitleUpdate('Karteikarten', { fallback: true });
  return (
    <>
      <FlashcardsSidebar />
      <Outlet />
    </>
  );
}
