/*
 * Notes where signed-in users came from and puts it into the backend's reports under
 * 'attribution'. One procedure files the touch that the page sends as input, the other the
 * identity headers of the request itself; both add the user's address.
 */
import { IDENTITY_HEADERS } from '@veltrana/identity';
import { touchContextSchema } from '@veltrana/shared/attribution/touchContext';
import { attributionTouchpointSchema } from '@veltrana/shared/attribution/touchpoint';
import { z } from 'zod';

import type { Area } from '../area';
import { router, userProcedure } from '../trpc';

/**
 * Both parts are optional, but `{}` is refused: a touch needs a context or a touchpoint.
 */
const touch = z
  .object({ context: touchContextSchema.optional(), touchpoint: attributionTouchpointSchema.optional() })
  .refine(({ context, touchpoint }) => context || touchpoint);

export const attribution = {
  procedures: router({
    captureAuthenticatedTouch: userProcedure.input(touch).mutation(({ ctx, input }) => {
      const { context, touchpoint } = input;
      const title = touchpoint ? `${touchpoint.source} / ${touchpoint.medium}` : `Touch ${context?.touchId}`;
      ctx.reports.add('attribution', title, { user: ctx.user.email, ...input });
      return { captured: true };
    }),

    /** Before the browser hands over to the desktop app, which knows none of the browser's marketing ids. */
    refreshMatchKeys: userProcedure.mutation(({ ctx }) => {
      const keys = identityOf(ctx.request);
      if (Object.keys(keys).length > 0) {
        ctx.reports.add('attribution', 'Match keys', { user: ctx.user.email, keys });
      }
    }),
  }),
} satisfies Area;

function identityOf(request: Request) {
  const entries = Object.entries(IDENTITY_HEADERS).map(([name, header]) => [
    name,
    request.headers.get(header),
  ]);
  // A header that is absent reads as null and is dropped here, so the caller can tell by the count
  // of keys that there is nothing to report.
  return Object.fromEntries(entries.filter(([, value]) => value));
}
