import { Button } from '@veltrana/design-system/button';
import { type FsrsGrade, FsrsRating } from '@veltrana/fsrs';
import type { FlashcardContent } from '@veltrana/shared/flashcards/content';
import type { FlashcardOverviewItem } from '@veltrana/shared/flashcards/records';

import type { ReviewQueueEntry, ReviewQueueState } from '@/lib/review/reviewQueue';

import {
  FlashcardRatingBar,
  FlashcardRatingButton,
  type FlashcardRatingKind,
  RATING_BUTTONS,
} from '../../flashcards/view/FlashcardRatingBar';
import { FlashcardShortcut } from '../../flashcards/view/FlashcardView';
import { ReviewCardContent } from '../../flashcards/view/reviewCardContent';
import { ReviewCardPage } from '../card/ReviewCardPage';
import { type CardReveal, countSteps, nameOfAnswer, revealFirst, useCardReveal } from '../cardReveal';
import { isRevealKey, useReviewKeys } from '../reviewKeys';
import { useRating } from './useRating';

/** The grades in the order of their buttons, each of which knows its key. */
const SESSION_RATING_KEYS: readonly { grade: FsrsGrade; kind: FlashcardRatingKind }[] = [
  { grade: FsrsRating.Again, kind: 'again' },
  { grade: FsrsRating.Hard, kind: 'hard' },
  { grade: FsrsRating.Good, kind: 'good' },
  { grade: FsrsRating.Easy, kind: 'easy' },
];

type SessionCardProps = {
  entry: ReviewQueueEntry<FlashcardOverviewItem>;
  page: { title: string; description: string };
  queue: ReviewQueueState<FlashcardOverviewItem>;
};

/** The card that waits for its grade: first it is turned over, then the four grades stand below it. */
export function SessionCard({ entry, page, queue }: SessionCardProps) {
  const { fullCard, reviews } = entry;
  const { content, id, user } = fullCard;
  const { currentQueueIndex, flashcardsIndexesQueueForReview } = queue;
  const [reveal, setReveal] = useCardReveal(fullCard, `${currentQueueIndex} ${id}`);
  const { pendingGrade, rateCurrentCard } = useRating();
  const isOpen = isFullyRevealed(content, reveal);

  function revealMore() {
    if (isOpen) return;
    const { revealed, stepIndex } = reveal;
    setReveal(revealed ? { revealed, stepIndex: stepIndex + 1 } : revealFirst(content));
  }

  useReviewKeys((event) => {
    const grade = isOpen ? readGrade(event) : undefined;
    if (!grade && !isRevealKey(event)) return;
    event.preventDefault();
    if (grade) rateCurrentCard(grade);
    else revealMore();
  });

  return (
    <ReviewCardPage
      {...page}
      {...ReviewCardContent({ content, revealed: reveal.revealed, schemaStepIndex: reveal.stepIndex })}
      cardKey={currentQueueIndex}
      revealed={reveal.revealed}
      progress={{ current: currentQueueIndex + 1, total: flashcardsIndexesQueueForReview.length }}
      card={fullCard}
      creatorName={user.displayName}
      touch={{
        hint: reveal.revealed ? undefined : 'Tippen, um die Antwort zu sehen',
        onFaceTap: revealMore,
      }}
      footer={
        isOpen ? (
          <FlashcardRatingBar>
            {SESSION_RATING_KEYS.map(({ grade, kind }) => (
              <FlashcardRatingButton
                key={kind}
                rating={kind}
                interval={reviews?.[grade].calculatedTime}
                pending={pendingGrade === grade}
                disabled={pendingGrade !== undefined && pendingGrade !== grade}
                onClick={() => rateCurrentCard(grade)}
              />
            ))}
          </FlashcardRatingBar>
        ) : (
          <Button type="button" aria-keyshortcuts="Space" className="max-lg:w-full" onClick={revealMore}>
            {getRevealLabel(content, reveal)}
            <FlashcardShortcut variant="inverse">Leertaste</FlashcardShortcut>
          </Button>
        )
      }
    />
  );
}

function isFullyRevealed(content: FlashcardContent, { revealed, stepIndex }: CardReveal) {
  return revealed && (content.type !== 'schema' || stepIndex >= countSteps(content));
}

function getRevealLabel(content: FlashcardContent, { revealed, stepIndex }: CardReveal) {
  if (content.type !== 'schema') return `${nameOfAnswer(content)} anzeigen`;
  if (!revealed) return 'Prüfungsschritte anzeigen';
  if (stepIndex < countSteps(content) - 1) return 'Nächster Schritt';
  return content.legalConsequence ? 'Rechtsfolge anzeigen' : 'Bewertung anzeigen';
}

/** With a modifier, the digits belong to the menu and to the browser's tabs. */
function readGrade({ altKey, code, ctrlKey, key: pressed, metaKey, repeat }: KeyboardEvent) {
  if (altKey || ctrlKey || metaKey || repeat) return;
  return SESSION_RATING_KEYS.find(({ kind }) => {
    const { key } = RATING_BUTTONS[kind];
    return code === `Digit${key}` || pressed === key;
  })?.grade;
}
