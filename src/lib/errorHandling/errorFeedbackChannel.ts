import { cleanText, MAX_FEEDBACK_LENGTH, stripUrl } from '@veltrana/client-logger';
import { EVENT_ID_PATTERN, logIdOf } from '@veltrana/shared/observability';

import { monitoringDsn, pageLogger } from '@/lib/logger';
import { loadSentry } from '@/lib/monitoring';

import type { ErrorReference } from './errorReference';

type ErrorFeedback = { message: string; reference: ErrorReference; source: string };

/** Carries a user's words about an error to the monitoring service, tied to the error's report. */
export const errorFeedbackChannel = {
  isAvailable: monitoringDsn !== undefined,

  /** Whether the feedback went out. */
  async send({ message, reference, source }: ErrorFeedback): Promise<boolean> {
    const cleaned = cleanText(message, MAX_FEEDBACK_LENGTH).trim();
    const sentry = monitoringDsn && cleaned ? await loadSentry() : undefined;
    if (!sentry) return false;

    return sentry.sendFeedback({
      eventId: reference.eventId,
      message: cleaned,
      source,
      tags: {
        ...pageLogger.extraTagsFor({ errorClass: 'defect', replayLink: true }),
        ...referenceTags(reference),
      },
      url: stripUrl(window.location.href), // the query may hold a password-reset token
    });
  },
};

function referenceTags({ code, errorId }: ErrorReference): Record<string, string> {
  const quoted = logIdOf(code, 'errorId') ?? (EVENT_ID_PATTERN.test(code) ? code : undefined);
  const backendId = logIdOf(errorId, 'errorId');
  return { ...(quoted && { error_reference: quoted }), ...(backendId && { error_id: backendId }) };
}
