import { getNextDayBoundary } from '@veltrana/shared/flashcards/learningDay';

export type FlashcardDueStatus = { type: 'new' } | { type: 'due' } | { type: 'later'; days: number };

const DAY_MS = 86_400_000;

/** A card without a date was never reviewed. */
export function getFlashcardDueStatus(
  due: Date | string | null | undefined,
  now = new Date(),
): FlashcardDueStatus {
  if (!due) return { type: 'new' };
  const days = Math.ceil((new Date(due).getTime() - getNextDayBoundary(now).getTime()) / DAY_MS);
  return days <= 0 ? { type: 'due' } : { type: 'later', days };
}

export function getFlashcardDueLabel(status: FlashcardDueStatus) {
  switch (status.type) {
    case 'new':
      return 'Neu';
    case 'due':
      return 'Fällig';
    case 'later':
      return status.days === 1 ? 'Morgen' : `In ${status.days} Tagen`;
  }
}
