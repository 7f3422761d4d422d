import { part } from '@veltrana/design-system/part';
import { Spinner } from '@veltrana/design-system/spinner';
import type { ColouredTone } from '@veltrana/design-system/tone';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps } from 'react';

import { FlashcardShortcut } from './FlashcardView';

export type FlashcardRatingKind = 'again' | 'hard' | 'good' | 'easy';

type RatingTone = Extract<ColouredTone, 'apricot' | 'carmine' | 'clover' | 'slate'>;

export const RATING_BUTTONS: Record<FlashcardRatingKind, { label: string; key: string; tone: RatingTone }> = {
  again: { label: 'Nochmal', key: '1', tone: 'carmine' },
  hard: { label: 'Schwer', key: '2', tone: 'apricot' },
  good: { label: 'Gut', key: '3', tone: 'clover' },
  easy: { label: 'Einfach', key: '4', tone: 'slate' },
};

const TONES: Record<RatingTone, { button: string; dot: string }> = {
  apricot: {
    button: 'border-apricot-muted bg-apricot-soft text-apricot hover:border-apricot-strong',
    dot: 'bg-apricot-strong',
  },
  carmine: {
    button: 'border-carmine-muted bg-carmine-soft text-carmine hover:border-carmine-strong',
    dot: 'bg-carmine-strong',
  },
  clover: {
    button: 'border-clover-muted bg-clover-soft text-clover hover:border-clover-strong',
    dot: 'bg-clover-strong',
  },
  slate: {
    button: 'border-slate-muted bg-slate-soft text-slate hover:border-slate-strong',
    dot: 'bg-slate-strong',
  },
};

export const FlashcardRatingBar = part(
  'div',
  { 'data-slot': 'flashcard-rating-bar', role: 'group', 'aria-label': 'Wie gut wusstest du die Antwort?' },
  'grid w-full max-w-3xl grid-cols-4 gap-2 max-[22rem]:grid-cols-2 sm:gap-3',
  'animate-in animation-duration-300 fade-in-0 motion-reduce:animate-none',
);

type FlashcardRatingButtonProps = ComponentProps<'button'> & {
  rating: FlashcardRatingKind;
  /** When the card would come back. */
  interval?: string;
  /** It is being saved. */
  pending?: boolean;
};

/** It tells of its key, but leaves listening to the review. */
export function FlashcardRatingButton({
  rating,
  interval,
  pending = false,
  disabled,
  className,
  ...props
}: FlashcardRatingButtonProps) {
  const { key, label, tone } = RATING_BUTTONS[rating];
  return (
    <button
      type="button"
      data-slot="flashcard-rating"
      data-rating={rating}
      disabled={disabled}
      aria-busy={pending || undefined}
      aria-keyshortcuts={key}
      aria-label={interval ? `${label}, wieder in ${interval}` : label}
      className={mergeClassNames(
        'flex h-16 min-w-0 flex-col items-center justify-center gap-1 rounded-lg border transition-colors',
        'outline-offset-2 outline-ring focus-visible:outline-2 aria-busy:cursor-progress',
        'disabled:cursor-not-allowed disabled:border-border disabled:bg-background disabled:text-disabled',
        !disabled && TONES[tone].button,
        className,
      )}
      {...props}
    >
      <span className="flex items-center gap-1.5 text-sm font-semibold sm:text-base">
        {pending ? (
          // As wide as the dot, so that the label stays where it is.
          <Spinner aria-hidden aria-label={undefined} role="presentation" className="-mx-1" />
        ) : (
          <span
            aria-hidden
            className={mergeClassNames('size-2 rounded-full', disabled ? 'bg-current' : TONES[tone].dot)}
          />
        )}
        {label}
      </span>
      <span className="flex h-5 items-center gap-2 text-xs tabular-nums">
        {interval}
        {!disabled && (
          <FlashcardShortcut variant="inverse" className="h-4.5">
            {key}
          </FlashcardShortcut>
        )}
      </span>
    </button>
  );
}
