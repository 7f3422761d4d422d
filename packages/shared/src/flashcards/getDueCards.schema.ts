import { z } from 'zod';

import { idSchema } from '../common.validation';

export const allDueCardsSchema = z.object({ type: z.literal('all') });

export const dueCardsOfSetSchema = z.object({
  type: z.literal('by-set'),
  setId: idSchema,
  includeDescendants: z.boolean().default(true), // the cards of sets inside the set
});

/** Whose due cards somebody asks for. */
export const dueCardsScopeSchema = z.discriminatedUnion('type', [allDueCardsSchema, dueCardsOfSetSchema]);
export type DueCardsScope = z.output<typeof dueCardsScopeSchema>;
