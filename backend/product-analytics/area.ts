/*
 * Takes product events from the page and consent decisions from an HTTP route, and files both as
 * reports. An event is checked by its input schema, joined with its sender and put into an
 * envelope by `toEnvelope`, then stored under the kind `event`. Consent decisions get no envelope
 * and go under `consent`.
 */
import { ProductAnalyticsBatch, SignupStepEvent } from '@veltrana/shared/events';
import { z } from 'zod';

import type { Area } from '../area';
import { router, userProcedure, visitorProcedure } from '../trpc';
import { type PageEvent, toEnvelope } from './envelope';

const consentDecision = z.object({
  event: z.literal('consent_decision'),
  properties: z.looseObject({ choice: z.enum(['all', 'custom', 'necessary']), source: z.string() }),
});

export const productAnalytics = {
  routes: {
    /** The outside analytics service, as far as consent decisions go: production has it under this path too. */
    'POST /ph/i/v0/e/': async (request, { reports }) => {
      const { properties } = consentDecision.parse(await request.json());
      reports.add('consent', `${properties.choice} (${properties.source})`, properties);
      return Response.json({ status: 'Ok' });
    },
  },
  procedures: router({
    captureEvents: userProcedure.input(ProductAnalyticsBatch).mutation(({ ctx, input }) => {
      const sender = { client: input.client, request: ctx.request, userId: ctx.user.id };
      for (const event of input.events) {
        ctx.reports.add('event', titleOf(event), toEnvelope(event, sender));
      }
    }),
    captureSignupStep: visitorProcedure.input(SignupStepEvent).mutation(({ ctx, input }) => {
      // `client` moves on to the sender and `sentAt` is dropped, so neither appears in the title.
      // No `userId` is passed, which makes `toEnvelope` add a `visitorId`.
      const { client, sentAt: _sentAt, ...event } = input;
      ctx.reports.add('event', titleOf(event), toEnvelope(event, { client, request: ctx.request }));
    }),
  }),
} satisfies Area;

/** `feature_viewed: flashcards, sets` */
function titleOf({ eventName, occurredAt: _occurredAt, ...details }: PageEvent) {
  // Empty strings are left out, so an event with nothing else is titled by its name alone.
  const facts = Object.values(details).filter((fact) => fact !== '');
  return facts.length > 0 ? `${eventName}: ${facts.join(', ')}` : eventName;
}
