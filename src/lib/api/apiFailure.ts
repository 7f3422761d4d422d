import { apiErrorFactsOf, type ErrorReportFields, identifierForApiCode } from '@veltrana/client-logger';

import { hasClientErrorIdentifier } from '@/lib/errorHandling/clientError';
import { normalizeUnknownError } from '@/lib/errorHandling/normalizeUnknownError';

export type CallKind = 'query' | 'mutation' | 'subscription';
type FailedCall = { kind: CallKind; procedure: string };

/** What a failed call means: the error to report, with what fields, and whether the session is gone. */
type ApiFailure = { error: Error; context: ErrorReportFields; signOut: boolean };

export function describeApiFailure(thrown: unknown, { kind, procedure }: FailedCall): ApiFailure {
  const facts = apiErrorFactsOf(thrown);
  const identifier = facts?.identifier ?? identifierForApiCode(facts?.apiCode);
  return {
    error: normalizeUnknownError(thrown),
    context: {
      origin: kind === 'subscription' ? 'sse' : 'rpc',
      ...facts,
      procedure: facts?.procedure || procedure || undefined,
    },
    signOut: identifier === 'unauthorized',
  };
}

/** Whether a write may be done although it failed: the backend itself has not answered, or not in time. */
export function mayBeDone(error: unknown) {
  return apiErrorFactsOf(error) === undefined;
}

/** Whether a page may show what isn't so by now: the write may be done, or what it was about is gone. */
export function outdatesPage(error: unknown) {
  return mayBeDone(error) || hasClientErrorIdentifier(error, 'not-found');
}

/** The page signs the user out on this document event. */
export const UNAUTHORIZED_RESPONSE_EVENT = 'received-unauthorized-response';
export type UnauthorizedResponseEvent = CustomEvent<{
  meta: { procedure: string; time: Date; type: CallKind };
}>;

export function dispatchUnauthorizedResponse(type: CallKind, procedure: string) {
  const detail: UnauthorizedResponseEvent['detail'] = { meta: { procedure, time: new Date(), type } };
  document.dispatchEvent(new CustomEvent(UNAUTHORIZED_RESPONSE_EVENT, { detail }));
}

declare global {
  interface DocumentEventMap {
    [UNAUTHORIZED_RESPONSE_EVENT]: UnauthorizedResponseEvent;
  }
}
