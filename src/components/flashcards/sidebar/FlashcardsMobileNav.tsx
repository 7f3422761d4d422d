import { SidebarGroup, SidebarSeparator } from '@veltrana/design-system/sidebar';
import { ListTree } from 'lucide-react';

import { MobileSectionNav, MobileSectionNavLink } from '@/components/app-shell/sidebar/MobileSectionNav';

import { FLASHCARDS_NAV_ITEMS, useFlashcardsSection } from './flashcardsSection';
import { FlashcardsSidebarFooter, FlashcardsSidebarNav } from './FlashcardsSidebar';

/** The review is left to the button of the start page. */
const FLASHCARDS_CHIPS = FLASHCARDS_NAV_ITEMS.filter(({ id }) => id !== 'review');

/** The flashcards' navigation at the top of each of their pages, where the sidebar has no room. */
export function FlashcardsMobileNav() {
  const { section, activeSetId } = useFlashcardsSection();
  return (
    <MobileSectionNav
      ariaLabel="Bereiche der Karteikarten"
      firstStepsSection="flashcards"
      sheetTitle="Karteikarten"
      treeLabel="Sets"
      TreeIcon={ListTree}
      isTreeActive={activeSetId !== undefined || section === 'settings'}
      sheetContent={
        <>
          <FlashcardsSidebarNav />
          <SidebarSeparator />
          <SidebarGroup>
            <FlashcardsSidebarFooter />
          </SidebarGroup>
        </>
      }
    >
      {FLASHCARDS_CHIPS.map(({ id, label, link }) => (
        <MobileSectionNavLink key={id} label={label} to={link.to} isActive={id === section} />
      ))}
    </MobileSectionNav>
  );
}
