/*
 * Lets a signed-in user register for a webinar and ask whether they have. Registering looks the
 * webinar up by its key in the backend's own list and passes that record on, so the mail is built
 * from it.
 */
import { attributionParamsSchema } from '@veltrana/shared/attribution/params';
import { z } from 'zod';

import type { Area } from '../area';
import { refusal } from '../clientErrors';
import { router, userProcedure } from '../trpc';
import { isRegistered, readWebinars, register, webinarTables } from './webinars';

const webinarKey = z.string().min(1).max(100);

/** Live events and who comes. */
export const webinar = {
  tables: webinarTables,
  procedures: router({
    getStatus: userProcedure
      .input(z.object({ webinarKey }))
      .query(({ ctx, input }) => ({ isRegistered: isRegistered(ctx.db, ctx.user.id, input.webinarKey) })),
    /** The link and the mail are those of the webinar, whatever the page knows of them. */
    register: userProcedure
      .input(
        z.object({
          webinarKey,
          meetingLink: z.string(),
          confirmationTransactionalEmailId: z.string(),
          utmParams: attributionParamsSchema.optional(),
        }),
      )
      .mutation(({ ctx, input }) => {
        const wanted = readWebinars().find(({ id }) => id === input.webinarKey);
        // Stops before anything is stored, so no registration is made for a key outside the list.
        // The status query doesn't check this and simply answers false.
        if (!wanted) throw refusal('not-found');
        register(ctx, ctx.user, wanted);
      }),
  }),
} satisfies Area;
