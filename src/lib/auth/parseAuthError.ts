import { emailSchema } from '@veltrana/shared/account/userData.validation';
import { z } from 'zod';

import { BackendFetchError } from '@/lib/api/backendFetch';
import { SilenceError } from '@/lib/api/patience';
import { logger, reportError } from '@/lib/logger';

import { AUTH_ERRORS, type AuthErrorEntry } from './authErrors';
import { isBareRateLimit } from './expectedAuthErrors';

/** What the backend's sign-in routes answer to a refused request. */
const authErrorSchema = z.object({
  code: z.string(),
  message: z.string().optional(),
  status: z.number().optional(),
  statusText: z.string().optional(),
});
type AuthErrorShape = z.output<typeof authErrorSchema>;

/** Any failure of a sign-in request as an entry of the error table, or as one made up in its form. Never throws. */
export function parseAuthError(error: unknown): AuthErrorEntry {
  if (isBareRateLimit(error)) return entryOf('TOO_MANY_REQUESTS');
  if (isNetworkFailure(error)) return entryOf('NETWORK_ERROR');

  const { data: refusal } = authErrorSchema.safeParse(error);
  if (refusal) return AUTH_ERRORS.get(refusal.code) ?? describeUnknownCode(refusal);
  if (error instanceof Error && error.message) {
    return { description: 'ERROR', identifier: 'ERROR', title: 'Fehler', userMessage: error.message };
  }

  reportError(new Error('The authentication error object is unreadable'), {
    operation: 'auth.parse-error',
    authError: error,
  });
  return entryOf('UNKNOWN_ERROR');
}

/** The address that a refusal names: whoever signed in by user name learns from it where the code went. */
export function readValidEmail(error: unknown): string | undefined {
  return emailSchema.safeParse((error as { email?: unknown } | null)?.email).data;
}

/** The words of a code tell more than its status, so they are looked at first. */
function authFallbackMessage(status: number, code: string): string {
  const says = (...words: string[]) => words.some((word) => code.includes(word));
  if (says('TOKEN', 'EXPIRED')) {
    return 'Deine Sitzung oder dein Link ist abgelaufen. Bitte fordere einen neuen an.';
  }
  if (says('INVALID')) return 'Die übermittelten Daten sind ungültig. Bitte überprüfe deine Eingabe.';
  if (says('NOT_FOUND')) return 'Die angeforderte Ressource wurde nicht gefunden.';
  if (says('UNAUTHORIZED', 'FORBIDDEN')) return 'Du hast keine Berechtigung für diese Aktion.';

  if (status === 401) return 'Authentifizierung fehlgeschlagen. Bitte melde dich erneut an.';
  if (status === 403) return 'Du hast keine Berechtigung für diese Aktion.';
  if (status === 404) return 'Die angeforderte Ressource wurde nicht gefunden.';
  if (status >= 500) return 'Ein Server-Fehler ist aufgetreten. Bitte versuche es später erneut.';
  if (status >= 400) return 'Die Anfrage konnte nicht verarbeitet werden. Bitte überprüfe deine Eingaben.';
  return entryOf('UNKNOWN_ERROR').userMessage;
}

function describeUnknownCode({ code, message, status, statusText }: AuthErrorShape) {
  logger.warn({ httpStatus: status, operation: 'auth.unknown-code' }, 'Auth error code is not in the table');
  return {
    description: message && statusText ? `${message} (${statusText})` : message || code,
    identifier: code,
    title: code
      .split('_')
      .map((word) => word.slice(0, 1) + word.slice(1).toLowerCase())
      .join(' '),
    userMessage:
      status === undefined ? entryOf('UNKNOWN_ERROR').userMessage : authFallbackMessage(status, code),
  };
}

/** Nobody answered: each browser says it in its own words, the desktop app's main process in ours. */
function isNetworkFailure(error: unknown) {
  if (error instanceof BackendFetchError) return error.status === undefined;
  return (
    error instanceof SilenceError || (error instanceof TypeError && NETWORK_FAILURES.test(error.message))
  );
}

const NETWORK_FAILURES = /failed to fetch|networkerror|load failed|network request failed/i;

function entryOf(code: 'NETWORK_ERROR' | 'TOO_MANY_REQUESTS' | 'UNKNOWN_ERROR') {
  return AUTH_ERRORS.get(code) as AuthErrorEntry;
}
