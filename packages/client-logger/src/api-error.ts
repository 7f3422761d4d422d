import { isClientError } from '@veltrana/shared/client-errors';
import { logIdOf } from '@veltrana/shared/observability';

/** What a failed API call tells about itself. */
export type ApiErrorFacts = {
  apiCode?: string;
  errorId?: string; // of the backend's log, and what users quote
  httpStatus?: number;
  identifier?: string;
  procedure?: string;
  reqId?: string;
};

/** Reads the backend's error shape from the error of an API call; nothing for any other value. */
export function apiErrorFactsOf(error: unknown): ApiErrorFacts | undefined {
  const data = isRecord(error) ? error.data : undefined;
  if (!isRecord(data)) return undefined;
  return {
    apiCode: nonEmptyText(data.code),
    errorId: logIdOf(data.errorId, 'errorId'),
    httpStatus: typeof data.httpStatus === 'number' ? data.httpStatus : undefined,
    identifier: isClientError(data.clientError) ? data.clientError.identifier : undefined,
    procedure: nonEmptyText(data.path),
    reqId: logIdOf(data.reqId, 'reqId'),
  };
}

export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null;
}

export function nonEmptyText(value: unknown): string | undefined {
  return typeof value === 'string' && value !== '' ? value : undefined;
}
