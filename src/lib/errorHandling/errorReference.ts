import { apiErrorFactsOf, classForIdentifier } from '@veltrana/client-logger';
import type { ClientError } from '@veltrana/shared/client-errors';

import { getDesktopBridge } from '@/lib/desktop/bridge';
import { getErrorReference } from '@/lib/monitoring';

import { getClientError, getErrorProcedure } from './clientError';

/** What a user can quote to support about a failure. */
export type ErrorReference = {
  code: string;
  eventId?: string; // of the error's report; absent where monitoring is off
  errorId?: string; // the backend's
};

/** What there is to quote about an error right now. A report that follows may add to it. */
export function findErrorReference(error: unknown): ErrorReference | undefined {
  const reported = typeof error === 'object' && error !== null ? getErrorReference(error) : undefined;
  return buildErrorReference({
    clientError: getClientError(error),
    errorId: reported?.errorId ?? apiErrorFactsOf(error)?.errorId,
    eventId: reported?.eventId,
    procedure: getErrorProcedure(error),
  });
}

type ErrorFacts = {
  clientError?: ClientError;
  errorId?: string;
  eventId?: string;
  procedure?: string;
};

/** Nothing when there is no code, and for a refusal that its own text explains. */
export function buildErrorReference(facts: ErrorFacts): ErrorReference | undefined {
  const { clientError, errorId, eventId, procedure } = facts;
  const isExpected = clientError && classForIdentifier(clientError.identifier, procedure) === 'expected';
  const code = errorId ?? eventId;
  return code && !isExpected ? { code, eventId, errorId } : undefined;
}

/** The desktop app lists the codes that a user saw in the text for support. */
export function shareWithDesktop({ errorId = '', eventId }: ErrorReference) {
  if (eventId) getDesktopBridge()?.errors.reportReference({ eventId, errorId: errorId || null });
}

/** Whether the code is on the clipboard now. */
export async function copyErrorCode(
  code: string,
  clipboard?: Pick<Clipboard, 'writeText'>,
): Promise<boolean> {
  try {
    if (!clipboard) return false;
    await clipboard.writeText(code);
    return true;
  } catch {
    return false;
  }
}
