import { Link } from '@tanstack/react-router';
import {
  SidebarGroup,
  SidebarMenu,
  SidebarMenuBadge,
  SidebarMenuButton,
  SidebarMenuItem,
  SidebarSeparator,
} from '@veltrana/design-system/sidebar';
import { SlidersHorizontal } from 'lucide-react';

import { LevelTwoSidebar } from '@/components/app-shell/sidebar/LevelTwoSidebar';
import { SidebarNavLink } from '@/components/app-shell/sidebar/SidebarNavLink';
import { useFocusKeeper } from '@/hooks/useFocusKeeper';
import { useGetFlashcardStatistics } from '@/lib/flashcards/queries';

import { FLASHCARDS_NAV_ITEMS, useFlashcardsSection } from './flashcardsSection';
import { FlashcardsSidebarFavourites } from './FlashcardsSidebarFavourites';
import { FlashcardsSidebarSetTree } from './FlashcardsSidebarSetTree';

export function FlashcardsSidebar() {
  return (
    <LevelTwoSidebar title="Karteikarten" firstStepsSection="flashcards" footer={<FlashcardsSidebarFooter />}>
      <FlashcardsSidebarNav />
    </LevelTwoSidebar>
  );
}

/** Also the content of the section bar's sheet. */
export function FlashcardsSidebarNav() {
  const { section, activeSetId } = useFlashcardsSection();
  const focusKeeper = useFocusKeeper(); // a set leaves the favourites with the menu that took it out

  return (
    <div ref={focusKeeper} className="contents">
      <SidebarGroup>
        <SidebarMenu>
          {FLASHCARDS_NAV_ITEMS.map(({ id, label, icon: Icon, link }) => {
            const isActive = id === section || (id === 'sets' && section === 'set');
            return (
              <SidebarMenuItem key={id}>
                <SidebarMenuButton asChild isActive={isActive}>
                  <Link
                    {...link}
                    activeOptions={{ exact: true }}
                    aria-current={id === section ? 'page' : isActive || undefined}
                  >
                    <Icon aria-hidden />
                    <span>{label}</span>
                  </Link>
                </SidebarMenuButton>
                {id === 'review' && <CardsToLearnBadge />}
              </SidebarMenuItem>
            );
          })}
        </SidebarMenu>
      </SidebarGroup>
      <SidebarSeparator />
      <FlashcardsSidebarFavourites activeSetId={activeSetId} />
      <FlashcardsSidebarSetTree activeSetId={activeSetId} />
    </div>
  );
}

function CardsToLearnBadge() {
  const { statistics } = useGetFlashcardStatistics();
  const count = statistics.dueCards + statistics.unlearnedCards;
  if (count === 0) return null;
  return (
    <SidebarMenuBadge>
      {count > 99 ? '99+' : count}
      <span className="sr-only"> Karten zu lernen</span>
    </SidebarMenuBadge>
  );
}

export function FlashcardsSidebarFooter() {
  const { section } = useFlashcardsSection();
  return (
    <SidebarMenu>
      <SidebarNavLink
        icon={SlidersHorizontal}
        label="Einstellungen"
        to="/flashcards/settings"
        isActive={section === 'settings'}
      />
    </SidebarMenu>
  );
}
