import { randomUUID } from 'node:crypto';

import { IDENTITY_HEADERS } from '@veltrana/identity';
import {
  AnalyticsEventEnvelope,
  type ProductAnalyticsEvent,
  type SignupStepEvent,
} from '@veltrana/shared/events';

export type PageEvent = ProductAnalyticsEvent | Omit<SignupStepEvent, 'client' | 'sentAt'>;
type Sender = { client: string; request: Request; userId?: string };

/** An event of the page as the platform stores it: with who sent it, and when it came. */
export function toEnvelope(event: PageEvent, { client, request, userId }: Sender): AnalyticsEventEnvelope {
  const { eventName, occurredAt, ...details } = event;
  const idOf = (name: keyof typeof IDENTITY_HEADERS) =>
    request.headers.get(IDENTITY_HEADERS[name]) ?? undefined;
  const anonymousSessionId = idOf('anonymousSessionId');
  const anonymousVisitorId = idOf('anonymousVisitorId');

  return AnalyticsEventEnvelope.parse({
    schemaVersion: 1,
    eventId: randomUUID(),
    eventName,
    eventSource: 'web_app',
    occurredAt: inUtc(occurredAt),
    receivedAt: new Date().toISOString(),
    identity: {
      anonymousSessionId,
      anonymousVisitorId,
      gaSessionId: idOf('gaSessionId'),
      gaUserPseudoId: idOf('gaUserPseudoId'),
      userId,
    },
    properties: {
      ...details,
      browser: 'unknown',
      client,
      device: 'unknown',
      sessionId: anonymousSessionId ?? randomUUID(), // a browser without cookies has none
      ...(!userId && { visitorId: anonymousVisitorId ?? randomUUID() }),
    },
  });
}

/** `Date` doesn't read an offset of hours alone, which clients may send. */
function inUtc(time: string) {
  return new Date(time.replace(/[+-]\d\d$/, '$&:00')).toISOString();
}
