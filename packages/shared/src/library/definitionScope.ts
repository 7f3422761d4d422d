import { z } from 'zod';

/** The level of the library for which definitions are listed or counted. */
export const definitionScopeSchema = z.discriminatedUnion('scope', [
  z.object({ scope: z.literal('mainCategory'), id: z.guid() }),
  z.object({ scope: z.literal('legalArea'), id: z.guid() }),
  z.object({ scope: z.literal('topic'), id: z.guid(), legalAreaId: z.guid() }),
]);
export type DefinitionScope = z.infer<typeof definitionScopeSchema>;
