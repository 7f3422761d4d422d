import { Button } from '@veltrana/design-system/button';
import { bringIntoSight } from '@veltrana/design-system/scroll';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import { Pencil, X } from 'lucide-react';
import { type ReactNode, type RefObject, useEffect, useLayoutEffect, useRef } from 'react';

import {
  FlashcardActions,
  FlashcardAnswer,
  FlashcardBody,
  FlashcardFace,
  FlashcardFooter,
  FlashcardHeader,
  FlashcardHint,
  type FlashcardLayout,
  FlashcardProgress,
  FlashcardQuestion,
  FlashcardView,
} from '../../flashcards/view/FlashcardView';
import { type FaceGestures, useFaceGestures } from './faceGestures';
import { MobileReviewFrame } from './MobileReviewFrame';
import { type CardDetails, ReviewCardDetails } from './ReviewCardDetails';

type ReviewFlashcardProps = FaceGestures & {
  question: ReactNode;
  answer: ReactNode;
  /** Another one for every showing of a card. */
  cardKey: number;
  revealed: boolean;
  progress?: { current: number; total: number };
  details: CardDetails;
  /** The buttons below the card. */
  footer: ReactNode;
  /** Only on phones, like the close button and the gestures. */
  hint?: string;
  isEditLoading: boolean;
  layout: FlashcardLayout;
  onClose: () => void;
  onEdit: () => void;
};

/** The card on show. What its buttons, keys and gestures do is the review's own. */
export function ReviewFlashcard({
  question,
  answer,
  cardKey,
  revealed,
  progress,
  details,
  footer,
  hint,
  isEditLoading,
  layout,
  onClose,
  onEdit,
  ...gestures
}: ReviewFlashcardProps) {
  const isScreen = layout === 'screen';
  const faceGestures = useFaceGestures(gestures);
  const body = useRef<HTMLDivElement>(null);
  useBeginAtTop(body, cardKey);
  useNewestInSight(body);

  const card = (
    <FlashcardView
      layout={layout}
      aria-label={progress ? `Karteikarte ${progress.current} von ${progress.total}` : 'Karteikarte'}
    >
      <FlashcardFace side={revealed ? 'back' : 'front'} {...(isScreen && faceGestures)}>
        <FlashcardHeader>
          {isScreen && (
            <Button
              type="button"
              variant="ghost"
              size="icon-sm"
              aria-label="Abfrage beenden"
              className="-ml-2"
              onClick={onClose}
            >
              <X aria-hidden />
            </Button>
          )}
          {progress ? <FlashcardProgress {...progress} /> : <span className="flex-1" />}
          {/* The next card's are new: the focus left on one would take the enter key from the answer. */}
          <FlashcardActions key={cardKey}>
            <ReviewCardDetails {...details} />
            <TooltipIconButton
              icon={<Pencil aria-hidden />}
              label="Karte bearbeiten"
              loading={isEditLoading}
              onClick={onEdit}
            />
          </FlashcardActions>
        </FlashcardHeader>
        <FlashcardBody ref={body}>
          <FlashcardQuestion key={`question-${cardKey}`}>{question}</FlashcardQuestion>
          {revealed && answer && <FlashcardAnswer key={`answer-${cardKey}`}>{answer}</FlashcardAnswer>}
          {isScreen && hint && <FlashcardHint>{hint}</FlashcardHint>}
        </FlashcardBody>
      </FlashcardFace>
      <FlashcardFooter>{footer}</FlashcardFooter>
    </FlashcardView>
  );
  return isScreen ? <MobileReviewFrame>{card}</MobileReviewFrame> : card;
}

/** After a long answer, the next question comes up where the first one stood, not somewhere above what is in sight. */
function useBeginAtTop(body: RefObject<HTMLElement | null>, cardKey: number) {
  useLayoutEffect(() => {
    body.current?.scrollTo({ top: 0 }); // on phones the card scrolls, elsewhere the page
    window.scrollTo({ top: 0, behavior: 'instant' });
  }, [body, cardKey]);
}

const SCROLL_DELAY_MS = 100; // by then it has its height

/** Nobody shall grade what came up below the window: the last step, the gap in clear, or else the whole answer. */
function useNewestInSight(body: RefObject<HTMLElement | null>) {
  const shown = useRef<Element>(undefined);
  useEffect(() => {
    const card = body.current!;
    const follow = () => bringIntoSight(shown.current);
    const timer = setTimeout(() => {
      const parts = card.querySelectorAll('[data-slot="flashcard-part"], .cloze-viewer.visible');
      const newest = [...parts].at(-1) ?? card.querySelector('[data-slot="flashcard-answer"]') ?? undefined;
      if (newest === shown.current) return;
      shown.current = newest;
      follow();
    }, SCROLL_DELAY_MS);
    card.addEventListener('load', follow, true); // a picture has its height only then
    return () => {
      clearTimeout(timer);
      card.removeEventListener('load', follow, true);
    };
  }); // how much of an answer comes at once is the card's own
}
