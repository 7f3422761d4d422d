import { allDueCardsSchema, dueCardsOfSetSchema } from '@veltrana/shared/flashcards/getDueCards.schema';
import { z } from 'zod';

/** Which cards a review covers, as its address says; a set brings its title for the head of the page. */
export const reviewScopeSchema = z.union([
  dueCardsOfSetSchema.extend({ setTitle: z.string() }),
  // An address that was cut off is about all cards.
  allDueCardsSchema.extend({ type: allDueCardsSchema.shape.type.default('all') }),
]);
export type ReviewScope = z.output<typeof reviewScopeSchema>;

export function reviewTitle(scope: ReviewScope) {
  return scope.type === 'all' ? 'Alle Karten' : scope.setTitle;
}
