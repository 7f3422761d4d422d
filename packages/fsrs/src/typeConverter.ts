import { toTime, type TimeInput } from './dates';
import { FsrsRating, FsrsState, type FsrsCard, type FsrsReviewLog } from './records';

/** A card as storage or a request may bring it: times as text or number, the state by name. */
export type FsrsCardInput = Omit<FsrsCard, 'due' | 'last_review' | 'state'> & {
  due: TimeInput;
  last_review?: TimeInput | null;
  state: number | string;
};

export type FsrsReviewLogInput = Omit<FsrsReviewLog, 'due' | 'rating' | 'review' | 'state'> & {
  due: TimeInput;
  rating: number | string;
  review: TimeInput;
  state: number | string;
};

export const FsrsTypeConverter = {
  card({ last_review, ...card }: FsrsCardInput): FsrsCard {
    return {
      ...card,
      due: toTime(card.due),
      state: FsrsTypeConverter.state(card.state),
      ...(last_review && { last_review: toTime(last_review) }),
    };
  },

  rating: (value: unknown) => byNameOrNumber(FsrsRating, value, 'rating'),

  state: (value: unknown) => byNameOrNumber(FsrsState, value, 'state'),

  time: toTime,

  review_log(log: FsrsReviewLogInput): FsrsReviewLog {
    return {
      ...log,
      due: toTime(log.due),
      rating: FsrsTypeConverter.rating(log.rating),
      review: toTime(log.review),
      state: FsrsTypeConverter.state(log.state),
    };
  },
};

/** Reads "again", "AGAIN" and "Again" alike. Numbers pass: who uses them says which are wrong. */
function byNameOrNumber<Value extends number>(
  values: Readonly<Record<string, Value>>,
  value: unknown,
  kind: string,
) {
  if (typeof value === 'number') return value as Value;
  const name = typeof value === 'string' ? value.charAt(0).toUpperCase() + value.slice(1).toLowerCase() : '';
  const found = Object.hasOwn(values, name) ? values[name] : undefined;
  if (found === undefined) throw new Error(`Invalid ${kind}:[${String(value)}]`);
  return found;
}
