import { apiErrorFactsOf } from '@veltrana/client-logger';
import { type ClientError, isClientError } from '@veltrana/shared/client-errors';

/** The backend's own account of a failed call. Its German texts are made to be shown. */
export function getClientError(error: unknown): ClientError | undefined {
  const { data } = (error ?? {}) as { data?: { clientError?: unknown } | null };
  return isClientError(data?.clientError) ? data.clientError : undefined;
}

export function hasClientErrorIdentifier(error: unknown, identifier: string): boolean {
  return getClientError(error)?.identifier === identifier;
}

export function getErrorText(error: unknown, fallback: string): string {
  return getClientError(error)?.message.text ?? fallback;
}

export function getErrorContent(error: unknown, fallback: { title: string; text: string }) {
  const { title, text } = getClientError(error)?.message ?? fallback;
  return { title, text };
}

/** The dotted path of the procedure that failed. */
export function getErrorProcedure(error: unknown): string | undefined {
  return apiErrorFactsOf(error)?.procedure;
}
