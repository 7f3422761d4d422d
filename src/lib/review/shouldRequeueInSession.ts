import { getNextDayBoundary } from '@veltrana/shared/flashcards/learningDay';

/** Whether a graded card comes back today. One that was graded elsewhere meanwhile is skipped: this grade is void. */
export function shouldRequeueInSession(due: Date, isSkipped: boolean, now: Date) {
  return !isSkipped && due < getNextDayBoundary(now);
}
