import { z } from 'zod';

import type { Area } from '../area';
import { router, userProcedure, visitorProcedure } from '../trpc';

const time = z.iso.datetime({ offset: true });
const client = z.enum(['desktop', 'mobile-app', 'web']);

const batch = z.strictObject({
  client,
  events: z
    .array(z.looseObject({ eventName: z.string(), occurredAt: time }))
    .min(1)
    .max(50),
  sentAt: time,
});

const signupStep = z.strictObject({
  eventName: z.enum(['signup_page_viewed', 'signup_started']),
  authMethod: z.string().optional(),
  client,
  occurredAt: time,
  sentAt: time,
});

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
    captureEvents: userProcedure.input(batch).mutation(({ ctx, input }) => {
      for (const event of input.events) {
        ctx.reports.add('event', event.eventName, { ...event, client: input.client, user: ctx.user.email });
      }
    }),
    captureSignupStep: visitorProcedure.input(signupStep).mutation(({ ctx, input }) => {
      ctx.reports.add('event', input.eventName, input);
    }),
  }),
} satisfies Area;
