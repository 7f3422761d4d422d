import { Button } from '@veltrana/design-system/button';
import { focusIfFree } from '@veltrana/design-system/focus-return';
import { Separator } from '@veltrana/design-system/separator';
import { isTouchWithoutKeyboard } from '@veltrana/design-system/touchFocus';
import type { FlashcardCreationLocation } from '@veltrana/shared/flashcards/inputs';

import {
  AiFlashcardGeneratorContent,
  AiFlashcardGeneratorDescription,
  AiFlashcardGeneratorTitle,
} from '@/components/flashcards/generator/AiFlashcardGeneratorContent';
import { AiFlashcardGeneratorSaveBar } from '@/components/flashcards/generator/AiFlashcardGeneratorSaveBar';
import { giveUpGeneration } from '@/components/flashcards/generator/unfinishedGeneration';
import { useAiFlashcardGeneratorForm } from '@/components/flashcards/generator/useAiFlashcardGeneratorForm';
import { useAiFlashcardGeneratorStore } from '@/stores/flashcards/aiFlashcardGenerator.store';

import type { ContentPiece } from './ContentFlashcardsList';
import { DrawerSectionHeader } from './DrawerSectionHeader';

type FlashcardsTabAiGeneratorProps = { piece: ContentPiece; creationLocation: FlashcardCreationLocation };

/** The generator inside the tab. Its cards belong to the content. */
export function FlashcardsTabAiGenerator({ piece, creationLocation }: FlashcardsTabAiGeneratorProps) {
  const store = useAiFlashcardGeneratorStore();
  const giveUp = () => void giveUpGeneration(piece.contentPieceId);
  const form = useAiFlashcardGeneratorForm({ ...store, ...piece, creationLocation, closeDialog: giveUp });

  return (
    <div ref={beginToWrite} className="flex flex-col gap-6">
      <div className="flex flex-col gap-2">
        <DrawerSectionHeader
          title={<AiFlashcardGeneratorTitle />}
          button={
            <Button type="button" variant="secondary" size="sm" onClick={giveUp}>
              Abbrechen
            </Button>
          }
        />
        <p className="text-foreground-secondary text-sm">
          <AiFlashcardGeneratorDescription />
        </p>
      </div>
      <AiFlashcardGeneratorContent
        {...form}
        toggleSet={store.toggleSet}
        useAllCardsActionButtons={false}
        variant="embedded"
      />
      {form.hasCards && (
        <div className="flex flex-col gap-4">
          <div className="flex justify-end">
            <AiFlashcardGeneratorSaveBar {...form} variant="secondary" />
          </div>
          <Separator />
          <Button type="button" className="self-end" onClick={form.handleCloseDialog}>
            Fertig
          </Button>
        </div>
      )}
    </div>
  );
}

/** The button that opened it is gone. */
function beginToWrite(generator: HTMLElement | null) {
  const text = generator?.querySelector('textarea');
  if (text && !isTouchWithoutKeyboard()) focusIfFree(text);
}
