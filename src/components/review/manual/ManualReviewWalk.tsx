import type { FlashcardOverviewItem } from '@veltrana/shared/flashcards/records';
import { Check, ChevronLeft, ChevronRight } from 'lucide-react';

import { ReviewCardContent } from '../../flashcards/view/reviewCardContent';
import { ReviewCardPage } from '../card/ReviewCardPage';
import { ReviewNavButton } from '../card/ReviewNavButton';
import { ReviewPageFrame } from '../card/ReviewPageFrame';
import { lastStepOf, revealFirst, useCardReveal } from '../cardReveal';
import { isRevealKey, useReviewKeys } from '../reviewKeys';
import { useEndReview } from '../useLeaveReview';
import { DeletedCard } from './DeletedCard';
import { RevealButtons } from './RevealButtons';
import { type CardPages, useWalk, type Walk } from './useWalk';

export const MANUAL_REVIEW_DESCRIPTION = 'Frag deine Karten frei ab, ohne Bewertung.';

type ManualReviewWalkProps = CardPages & { pageTitle: string; totalCount: number };

export function ManualReviewWalk({ pageTitle, totalCount, ...pages }: ManualReviewWalkProps) {
  const walk = useWalk(pages);
  const { card, goBack, goNext, knownCount } = walk;
  useReviewKeys((event) => {
    const go = { ArrowLeft: goBack, ArrowRight: goNext }[event.code];
    if (!go) return;
    event.preventDefault();
    go();
  });
  const page = { title: pageTitle, description: MANUAL_REVIEW_DESCRIPTION };

  if (card) {
    return <WalkedCard card={card} page={page} total={Math.max(knownCount, totalCount)} walk={walk} />;
  }
  return (
    <ReviewPageFrame {...page}>
      <DeletedCard walk={walk} />
    </ReviewPageFrame>
  );
}

type WalkedCardProps = {
  card: FlashcardOverviewItem;
  page: { title: string; description: string };
  total: number;
  walk: Walk;
};

function WalkedCard({ card, page, total, walk }: WalkedCardProps) {
  const { content, id } = card;
  const { canGoBack, canGoNext, goBack, goNext, isWaiting, position } = walk;
  const [reveal, setReveal] = useCardReveal(card, id);
  const { revealed, stepIndex } = reveal;
  const endReview = useEndReview();

  function turn() {
    setReveal(content.type === 'schema' ? revealFirst(content) : { revealed: !revealed, stepIndex });
  }
  function goToStep(step: number) {
    if (step >= -1 && step <= lastStepOf(content)) setReveal({ revealed, stepIndex: step });
  }

  useReviewKeys((event) => {
    if (!isRevealKey(event)) return;
    event.preventDefault();
    if (content.type === 'schema' && revealed) goToStep(stepIndex + 1);
    else turn();
  });

  return (
    <ReviewCardPage
      {...page}
      {...ReviewCardContent({ content, revealed, schemaStepIndex: stepIndex })}
      cardKey={position}
      revealed={revealed}
      progress={{ current: position + 1, total }}
      card={card}
      touch={{
        ...(!revealed && { hint: 'Tippen zum Aufdecken · Wischen zum Blättern', onFaceTap: turn }),
        onSwipeLeft: canGoNext ? goNext : undefined,
        onSwipeRight: canGoBack ? goBack : undefined,
      }}
      footer={
        <>
          <ReviewNavButton
            label="Vorherige Karte"
            shortcut="ArrowLeft"
            disabled={!canGoBack}
            onClick={goBack}
          >
            <ChevronLeft aria-hidden />
          </ReviewNavButton>
          <RevealButtons content={content} reveal={reveal} onTurn={turn} onStep={goToStep} />
          {canGoNext || isWaiting ? (
            <ReviewNavButton
              label="Nächste Karte"
              shortcut="ArrowRight"
              disabled={isWaiting}
              onClick={goNext}
            >
              <ChevronRight aria-hidden />
            </ReviewNavButton>
          ) : (
            <ReviewNavButton label="Abfrage beenden" onClick={() => void endReview()}>
              <Check aria-hidden />
            </ReviewNavButton>
          )}
        </>
      }
    />
  );
}
