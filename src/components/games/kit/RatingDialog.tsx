import { Textarea } from '@veltrana/design-system/textarea';
import { ToggleGroup, ToggleGroupItem } from '@veltrana/design-system/toggle-group';
import type { FEEDBACK_RATINGS } from '@veltrana/shared/cases/feedback';
import { ThumbsDown, ThumbsUp } from 'lucide-react';

export type FeedbackRating = (typeof FEEDBACK_RATINGS)[number];

export const RATING_LOOKS = {
  good: { label: 'Hilfreich', Icon: ThumbsUp },
  bad: { label: 'Nicht hilfreich', Icon: ThumbsDown },
} as const satisfies Record<FeedbackRating, unknown>;

type RatingFieldsProps = {
  rating: FeedbackRating | null;
  /** Null: the chosen one was pressed again. */
  onRatingChange: (rating: FeedbackRating | null) => void;
  comment: string;
  onCommentChange: (comment: string) => void;
  maxCommentLength?: number;
};

/** Whether something that the AI said helped, and why. */
export function RatingFields({
  rating,
  onRatingChange,
  comment,
  onCommentChange,
  maxCommentLength,
}: RatingFieldsProps) {
  return (
    <div className="flex flex-col items-start gap-4">
      <ToggleGroup
        type="single"
        aria-label="Bewertung"
        value={rating ?? ''}
        onValueChange={(value) => onRatingChange(value as FeedbackRating)}
      >
        {(['good', 'bad'] as const).map((value) => {
          const { Icon, label } = RATING_LOOKS[value];
          return (
            <ToggleGroupItem
              key={value}
              value={value}
              onClick={() => {
                if (value === rating) onRatingChange(null);
              }}
            >
              <Icon aria-hidden />
              {label}
            </ToggleGroupItem>
          );
        })}
      </ToggleGroup>
      <Textarea
        aria-label="Kommentar"
        placeholder="Dein Kommentar (optional)"
        maxLength={maxCommentLength}
        value={comment}
        onChange={({ target }) => onCommentChange(target.value)}
      />
    </div>
  );
}
