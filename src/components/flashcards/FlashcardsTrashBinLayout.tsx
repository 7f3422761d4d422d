/*
 * Frames the trash bin with its title and a switch between cards and sets, and renders the matched
 * child route below them. The path alone decides which tab is current, so there is no state to
 * keep in step with the router.
 */
import { Link, Outlet } from '@tanstack/react-router';
import { SegmentedNav, tabsSegmentedTriggerClassName } from '@veltrana/design-system/segmented-nav';

import { usePathname } from '@/hooks/usePathname';

import { FlashcardsPage, FlashcardsPageHeader } from './FlashcardsPage';

/** Two lists of what was deleted, one for cards and one for sets. */
export function FlashcardsTrashBinLayout() {
  // Every path without the sets prefix counts as cards, so an unknown one below the trash bin
  // marks "Karten" as current.
  const isAtSets = usePathname().startsWith('/flashcards/trash-bin/sets');
  return (
    <FlashcardsPage title={`Papierkorb – ${isAtSets ? 'Sets' : 'Karten'}`}>
      <FlashcardsPageHeader
        title="Papierkorb"
        description="Gelöschte Karten und Sets kannst du wiederherstellen oder endgültig löschen."
      />
      <SegmentedNav aria-label="Papierkorb" className="self-start">
        <Link
          to="/flashcards/trash-bin/cards"
          aria-current={isAtSets ? undefined : 'page'}
          className={tabsSegmentedTriggerClassName}
        >
          Karten
        </Link>
        <Link
          to="/flashcards/trash-bin/sets"
          aria-current={isAtSets ? 'page' : undefined}
          className={tabsSegmentedTriggerClassName}
        >
          Sets
        </Link>
      </SegmentedNav>
      <Outlet />
    </FlashcardsPage>
  );
}
