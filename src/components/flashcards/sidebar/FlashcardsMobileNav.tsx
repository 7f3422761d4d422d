import { SidebarGroup, SidebarSeparator } from '@veltrana/design-system/sidebar';
import { ListTree } from 'lucide-react';

import { MobileSectionNav, MobileSectionNavLink } from '@/components/app-shell/sidebar/MobileSectionNav';
import { useIsMobile } from '@/hooks/use-mobile';

import { useFlashcardsSection } from './flashcardsSection';
import { FlashcardsSidebarFooter, FlashcardsSidebarNav } from './FlashcardsSidebar';

const FLASHCARDS_CHIPS = [
  { section: 'start', label: 'Start', to: '/flashcards' },
  { section: 'cards', label: 'Meine Karten', to: '/flashcards/my-cards' },
  { section: 'sets', label: 'Meine Sets', to: '/flashcards/my-sets' },
  { section: 'trash', label: 'Papierkorb', to: '/flashcards/trash-bin/cards' },
] as const;

/** The flashcards' navigation at the top of each of their pages, where the sidebar has no room. */
export function FlashcardsMobileNav() {
  return useIsMobile() ? <SectionNav /> : null;
}

function SectionNav() {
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
      {FLASHCARDS_CHIPS.map(({ section: own, ...link }) => (
        <MobileSectionNavLink key={own} {...link} isActive={own === section} />
      ))}
    </MobileSectionNav>
  );
}
