import { Button } from '@veltrana/design-system/button';
import type { FlashcardContent } from '@veltrana/shared/flashcards/content';
import { ChevronLeft, ChevronRight } from 'lucide-react';

import { useIsMobile } from '@/hooks/use-mobile';

import { FlashcardShortcut } from '../../flashcards/view/FlashcardView';
import { type CardReveal, lastStepOf, nameOfAnswer } from '../cardReveal';

type RevealButtonsProps = {
  content: FlashcardContent;
  reveal: CardReveal;
  onTurn: () => void;
  onStep: (index: number) => void;
};

/** Turn a card over and back, or lead through the steps of a schema. */
export function RevealButtons({ content, reveal, onTurn, onStep }: RevealButtonsProps) {
  const { revealed, stepIndex } = reveal;
  const isMobile = useIsMobile();
  const spaceKey = <FlashcardShortcut variant="inverse">Leertaste</FlashcardShortcut>;

  if (content.type !== 'schema' || !revealed) {
    return (
      <Button
        type="button"
        aria-keyshortcuts="Space"
        className="max-lg:min-w-0 max-lg:flex-1"
        onClick={onTurn}
      >
        {labelOf(content, revealed, isMobile)}
        {spaceKey}
      </Button>
    );
  }
  return (
    <>
      <Button
        type="button"
        variant="secondary"
        aria-label="Vorheriger Schritt"
        disabled={stepIndex <= -1}
        className="max-lg:min-w-0 max-lg:flex-1"
        onClick={() => onStep(stepIndex - 1)}
      >
        <ChevronLeft aria-hidden />
        Schritt
      </Button>
      <Button
        type="button"
        aria-label="Nächster Schritt"
        aria-keyshortcuts="Space"
        disabled={stepIndex >= lastStepOf(content)}
        className="max-lg:min-w-0 max-lg:flex-1"
        onClick={() => onStep(stepIndex + 1)}
      >
        Schritt
        <ChevronRight aria-hidden />
        {spaceKey}
      </Button>
    </>
  );
}

function labelOf(content: FlashcardContent, revealed: boolean, isMobile: boolean) {
  if (content.type === 'schema') return isMobile ? 'Schritte anzeigen' : 'Prüfungsschritte anzeigen';
  return `${nameOfAnswer(content)} ${revealed ? 'verbergen' : 'anzeigen'}`;
}
