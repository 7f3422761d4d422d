import { z } from 'zod';

const inCollection = { collectionId: z.string() };

/** What the personal space shows; without a word about it, the top level. */
const personalSpaceViewSchema = z.discriminatedUnion('type', [
  z.object({ type: z.literal('root') }),
  z.object({ type: z.literal('collection'), ...inCollection }),
  z.object({ type: z.literal('trashRoot') }),
  z.object({ type: z.literal('trashCollection'), ...inCollection }),
  z.object({ type: z.literal('allUsersFiles') }),
]);

export type PersonalSpaceView = z.infer<typeof personalSpaceViewSchema>;

export const personalSpaceSearchSchema = z.object({
  isUploadDialogOpen: z.boolean().optional(),
  view: personalSpaceViewSchema.optional(),
});
