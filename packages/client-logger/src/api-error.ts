import { isClientError } from '@veltrana/shared/client-errors';

/** What a failed API call tells about itself. */
export type ApiErrorFacts = {
  apiCode?: string;
  httpStatus?: number;
  identifier?: string;
  procedure?: string;
};

/** Reads the backend's error shape from the error of an API call; nothing for any other value. */
export function apiErrorFactsOf(error: unknown): ApiErrorFacts | undefined {
  const data = isRecord(error) ? error.data : undefined;
  if (!isRecord(data)) return undefined;
  return {
    apiCode: nonEmptyText(data.code),
    httpStatus: typeof data.httpStatus === 'number' ? data.httpStatus : undefined,
    identifier: isClientError(data.clientError) ? data.clientError.identifier : undefined,
    procedure: nonEmptyText(data.path),
  };
}

export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null;
}

export function nonEmptyText(value: unknown): string | undefined {
  return typeof value === 'string' && value !== '' ? value : undefined;
}
