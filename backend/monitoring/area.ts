/*
 * Takes in errors, feedback and failed starts over two routes and adds them to `reports`. One
 * route unpacks an envelope and picks out its events and feedback, the other takes a single JSON
 * object. Schemas check each report before it is added, so a malformed one throws, though items
 * ahead of it in the same envelope have been added by then.
 */
import { gunzipSync } from 'node:zlib';

import { z } from 'zod';

import type { Area } from '../area';
import { readEnvelope } from './envelope';

const MAX_ENVELOPE_BYTES = 20_000_000;

/**
 * Only what the title of a report needs is described here. The loose object lets other fields of
 * the event through, so they are kept with the report.
 */
const errorEvent = z.looseObject({
  message: z.string().optional(),
  exception: z
    .object({ values: z.array(z.looseObject({ type: z.string().optional(), value: z.string().optional() })) })
    .optional(),
});

const feedbackEvent = z.looseObject({
  contexts: z.looseObject({ feedback: z.looseObject({ message: z.string() }) }),
});

const bootReport = z.object({
  diagnostics: z.record(z.string(), z.union([z.string(), z.number(), z.boolean()])),
  kind: z.enum(['load-error', 'timeout']),
  release: z.string().min(1),
});

export const monitoring = {
  routes: {
    /** The tunnel of the error-monitoring SDKs; what they send beside errors and feedback is dropped. */
    'POST /api/monitoring': async (request, { reports }) => {
      const body = Buffer.from(await request.arrayBuffer());
      const isZipped = request.headers.get('content-encoding') === 'gzip';
      // `gunzipSync` throws as soon as the unpacked data would exceed the limit, so a small body
      // cannot grow without bound in memory.
      const { eventId, items } = readEnvelope(
        isZipped ? gunzipSync(body, { maxOutputLength: MAX_ENVELOPE_BYTES }) : body,
      );

      for (const { type, payload } of items) {
        if (type === 'event') {
          const event = errorEvent.parse(JSON.parse(payload.toString()));
          // The last exception in the list gives the title. If there is none, or the list is
          // empty, the event's message is used, and failing that a fixed text.
          const error = event.exception?.values.at(-1);
          reports.add(
            'error',
            error ? `${error.type}: ${error.value}` : (event.message ?? 'Without a message'),
            event,
          );
        } else if (type === 'feedback') {
          const event = feedbackEvent.parse(JSON.parse(payload.toString()));
          reports.add('feedback', event.contexts.feedback.message, event);
        }
      }
      return Response.json({ id: eventId });
    },

    'POST /api/monitoring/boot': async (request, { reports }) => {
      const report = bootReport.parse(await request.json());
      reports.add('boot', `${report.kind} (${report.release})`, report);
      return new Response(null, { status: 204 });
    },
  },
} satisfies Area;
