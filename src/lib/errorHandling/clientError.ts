import { apiErrorFactsOf, identifierForApiCode } from '@veltrana/client-logger';
import { type ClientError, type ClientErrorIdentifier, isClientError } from '@veltrana/shared/client-errors';

/** The backend's own account of a failed call. Its German texts are made to be shown. */
export function getClientError(error: unknown): ClientError | undefined {
  const { data } = (error ?? {}) as { data?: { clientError?: unknown } | null };
  return isClientError(data?.clientError) ? data.clientError : undefined;
}

/** Also where the backend sent no more than a code that stands for the identifier. */
export function hasClientErrorIdentifier(error: unknown, identifier: ClientErrorIdentifier): boolean {
  const found = getClientError(error)?.identifier ?? identifierForApiCode(apiErrorFactsOf(error)?.apiCode);
  return found === identifier;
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
