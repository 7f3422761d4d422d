import { z } from 'zod';

import { allDueCardsSchema, dueCardsOfSetSchema } from '@/lib/flashcards/getDueCards.schema';

/** Which cards a review covers; a set brings its title for the head of the page. */
export const reviewSearch = z.discriminatedUnion('type', [
  allDueCardsSchema,
  dueCardsOfSetSchema.extend({ setTitle: z.string() }),
]);
