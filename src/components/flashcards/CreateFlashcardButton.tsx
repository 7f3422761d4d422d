import { Button } from '@veltrana/design-system/button';
import { APP_SHELL_PAGE_SELECTOR, PAGE_WIDTHS } from '@veltrana/design-system/page-container';
import type { FlashcardSetRef } from '@veltrana/shared/flashcards/records';
import { Plus } from 'lucide-react';
import { type ComponentProps, useRef } from 'react';

import { useContainerWidth } from '@/hooks/use-container-width';
import { useIsMobile } from '@/hooks/use-mobile';
import { type FirstStepsHintAnchor, firstStepsHint } from '@/lib/first-steps/firstStepsHint';
import { type FlashcardEditorCard, useFlashcardEditorStore } from '@/stores/flashcards/flashcardEditor.store';

type CreateFlashcardButtonProps = Pick<FlashcardEditorCard, 'contentPieceId' | 'contentPieceType'> & {
  /** The set that the new card starts in. */
  preSelectedSet?: FlashcardSetRef;
  firstStepsHint?: FirstStepsHintAnchor;
  /** Where there is little room. */
  mobileLabel?: string;
  variant?: ComponentProps<typeof Button>['variant'];
  className?: string;
};

export function CreateFlashcardButton({
  contentPieceId,
  contentPieceType,
  preSelectedSet,
  firstStepsHint: ownHint,
  mobileLabel = 'Karte',
  ...props
}: CreateFlashcardButtonProps) {
  const button = useRef<HTMLButtonElement>(null);
  const isMobile = useIsMobile();
  const hasRoom = useContainerWidth(button, PAGE_WIDTHS['page-md'], {
    container: APP_SHELL_PAGE_SELECTOR,
    initial: true,
  });
  const createCard = useFlashcardEditorStore((store) => store.handleUpsertFlashcard);

  return (
    <Button
      type="button"
      ref={button}
      onClick={() => createCard({ contentPieceId, contentPieceType, preSelectedSet })}
      {...firstStepsHint(['flashcard-create', ownHint])}
      {...props}
    >
      <Plus aria-hidden />
      {isMobile || !hasRoom ? mobileLabel : 'Karte erstellen'}
    </Button>
  );
}
