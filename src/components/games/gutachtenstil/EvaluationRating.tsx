/*
 * Lets somebody rate parts of an evaluation with two thumbs and an optional comment. A thumb saves
 * nothing by itself: it hands a request upwards, describing the part and what is already stored
 * about it. The owner keeps that request and passes it to the dialog, which sends the rating
 * through a mutation. The stored rating and comment are looked up by target and target id, so both
 * have to be the same when reading and when sending.
 */
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { type GutachtenstilRating, RATING_COMMENT_MAX_LENGTH } from '@veltrana/shared/cases/gutachtenstil';

import { useRateGutachtenstilEvaluation } from '@/lib/cases/gutachtenstilEvaluations';
import { findRating } from '@/lib/cases/gutachtenstilGame';

import { type FeedbackRating, RATING_LOOKS, RatingDialog } from '../kit/RatingDialog';

/** What somebody is about to rate. */
export type GameRatingRequest = {
  target: GutachtenstilRating['target'];
  /**
   * Tells apart several parts of the same kind, such as passages; left out where the target says
   * enough.
   */
  targetId?: string;
  /** Names it in the dialog. */
  subject: string;
  initialRating: FeedbackRating;
  /**
   * Null if no comment is stored. On sending, this decides whether an emptied field means clearing
   * or nothing at all.
   */
  initialComment: string | null;
};

type EvaluationRatingButtonsProps = {
  caption?: string;
  subject: string;
  /**
   * Null leaves both thumbs unfilled.
   */
  rated: FeedbackRating | null;
  onRate: (rating: FeedbackRating) => void;
};

export function EvaluationRatingButtons({ caption, subject, rated, onRate }: EvaluationRatingButtonsProps) {
  return (
    // What lines up with its surroundings is the icons, not the invisible squares around them.
    <div className={mergeClassNames('-mr-2 flex items-center gap-1 print:hidden', !caption && '-ml-2')}>
      {caption && <span className="text-muted-foreground mr-1 text-xs">{caption}</span>}
      {(['good', 'bad'] as const).map((rating) => {
        const { Icon, label } = RATING_LOOKS[rating];
        // The filled icon shows a stored rating to the eye; the label adds "(bewertet)" for those
        // who can't see it.
        const isRated = rated === rating;
        return (
          <TooltipIconButton
            key={rating}
            icon={<Icon aria-hidden fill={isRated ? 'currentColor' : 'none'} />}
            label={`${subject}: ${label}${isRated ? ' (bewertet)' : ''}`}
            tooltip={label}
            aria-haspopup="dialog"
            onClick={() => onRate(rating)}
          />
        );
      })}
    </div>
  );
}

export type Rated = {
  /** Undefined while they load. */
  ratings: readonly GutachtenstilRating[] | undefined;
  /** Opens the dialog. */
  onRate: (request: GameRatingRequest) => void;
};

type RatingOfProps = Rated & {
  target: GameRatingRequest['target'];
  targetId?: string;
  caption?: string;
  subject: string;
  /**
   * Wording for the dialog where it should say more than the buttons do; falls back to the
   * subject.
   */
  dialogSubject?: string;
};

/** The two thumbs of one part, which remember what somebody said about it. */
export function RatingOf({
  target,
  targetId,
  caption,
  subject,
  dialogSubject = subject,
  ratings,
  onRate,
}: RatingOfProps) {
  // Supplies both the filled thumb and the dialog's starting comment. An empty stored comment is
  // turned into null, so it counts as none when the dialog sends.
  const stored = findRating(ratings, target, targetId);
  return (
    <EvaluationRatingButtons
      caption={caption}
      subject={subject}
      rated={stored?.rating ?? null}
      onRate={(initialRating) =>
        onRate({
          target,
          targetId,
          subject: dialogSubject,
          initialRating,
          initialComment: stored?.comment || null,
        })
      }
    />
  );
}

type EvaluationRatingDialogProps = {
  evaluationId: string;
  open: boolean;
  onClose: () => void;
  /** Stays while the dialog fades. */
  request: GameRatingRequest | null;
};

/**
 * Mounts the form once there is a request, so the form can read its fields without checking for
 * null.
 */
export function EvaluationRatingDialog({ request, ...dialog }: EvaluationRatingDialogProps) {
  return request && <EvaluationRatingForm request={request} {...dialog} />;
}

type EvaluationRatingFormProps = EvaluationRatingDialogProps & { request: GameRatingRequest };

function EvaluationRatingForm({ evaluationId, request, ...openState }: EvaluationRatingFormProps) {
  const { initialComment, initialRating, subject, target, targetId } = request;
  // The promise of the mutation is returned from onSend, which lets the dialog follow the outcome.
  const { mutateAsync: rate } = useRateGutachtenstilEvaluation();

  // The comment's place is made of evaluation, target and target id, so comments on different
  // parts stay apart. A missing id joins as an empty string: "e1" and "rating" give
  // "evaluation-comment:e1:rating:".
  return (
    <RatingDialog
      {...openState}
      title="Auswertung bewerten"
      description={
        target === 'segment'
          ? 'Deine Rückmeldung bezieht sich auf die Zuordnung und die Anmerkungen zu dieser Passage.'
          : `War das hilfreich? ${subject}`
      }
      commentPlace={`evaluation-comment:${[evaluationId, target, targetId].join(':')}`}
      initialRating={initialRating}
      initialComment={initialComment ?? ''}
      maxCommentLength={RATING_COMMENT_MAX_LENGTH}
      onSend={(rating, text) => {
        // Only a comment that is there has to be cleared.
        const comment = text.trim() || (initialComment ? '' : undefined);
        // With "gut" stored, a field of blanks sends '' and clears it; with nothing stored, the
        // same field sends undefined. " ok " is sent as "ok" in both cases.
        return rate({ evaluationId, rating, target, targetId, comment });
      }}
    />
  );
}
