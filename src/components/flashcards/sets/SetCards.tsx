import { SectionHeading } from '@veltrana/design-system/SectionHeading';
import { GalleryVerticalEnd } from 'lucide-react';

import { useSetDetailCardsListStore } from '@/stores/flashcards/flashcard.store';

import { CreateFlashcardButton } from '../kit/CreateFlashcardButton';
import { FlashcardsEmpty } from '../lists/FlashcardsEmpty';
import { LivingCards } from '../lists/LivingCards';

/** The cards of a set, without those of its subsets. */
export function SetCards({ setId, name }: { setId: string; name: string }) {
  const store = useSetDetailCardsListStore(setId);

  return (
    <section aria-labelledby="cards">
      <SectionHeading id="cards" title="Karten" />
      <LivingCards
        store={store}
        setId={setId}
        label="Karten im Set"
        failure="Die Karten konnten nicht geladen werden"
        empty={
          <FlashcardsEmpty
            icon={<GalleryVerticalEnd aria-hidden />}
            title="Noch keine Karten im Set"
            description="Erstelle die erste Karte für dieses Set."
            action={
              <CreateFlashcardButton
                preSelectedSet={{ id: setId, name }}
                firstStepsHint="flashcard-set-add-card"
                variant="secondary"
              />
            }
          />
        }
      />
    </section>
  );
}
