import { z } from 'zod';

import type { Area } from '../area';
import { refusal } from '../clientErrors';
import { router, userProcedure } from '../trpc';

const MEGABYTE = 1024 * 1024;
const WEEK_MS = 7 * 86_400_000;

/** The user's own material. */
export const collections = {
  uploads: {
    imageUploader: {
      accepts: {
        'application/pdf': 16 * MEGABYTE,
        'image/gif': 8 * MEGABYTE,
        'image/jpeg': 8 * MEGABYTE,
        'image/png': 8 * MEGABYTE,
        'image/webp': 8 * MEGABYTE,
      },
      maxFiles: 20,
      place: () => ({ result: 'success' }),
    },
  },
  exportFiles: async (userId, { storage }) =>
    Promise.all(
      storage
        .ownedBy(userId, 'imageUploader')
        // Numbered, as two files may have one name.
        .map(async ({ key, name }, index) => ({
          path: `Dateien/${index + 1} ${name}`,
          content: await storage.read(key),
        })),
    ),
  procedures: router({
    generateSignedUrl: userProcedure.input(z.object({ fileKey: z.uuid() })).query(({ ctx, input }) => {
      const file = ctx.storage.find(input.fileKey);
      if (!file?.isComplete || file.userId !== ctx.user.id) throw refusal('not-found');
      // The page keeps the address for a week, and shows it a while longer.
      return { url: ctx.storage.downloadAddress(ctx.request, file.key, Date.now() + 2 * WEEK_MS) };
    }),
  }),
} satisfies Area;
