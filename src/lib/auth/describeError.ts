import { AUTH_ERRORS, type AuthErrorEntry } from './authErrors';
import { parseAuthError } from './parseAuthError';

/** One German sentence for a failed sign-in request. */
export function authErrorMessage(error: unknown): string {
  return sentenceOf(parseAuthError(error));
}

/** Of type `auth` is a failed sign-in request. Any other error shows the message that it carries. */
export type ErrorType = 'auth' | 'other';

/** What to show about an error, if there is one. The overrides say it in other words, by code. */
export function describeError(
  error: unknown,
  errorType: ErrorType,
  overrides: Readonly<Record<string, string>> = {},
): { message: string } | null {
  if (!error) return null;
  if (errorType === 'auth') {
    const entry = parseAuthError(error);
    const hasOverride = Object.hasOwn(overrides, entry.identifier);
    return { message: (hasOverride && overrides[entry.identifier]) || sentenceOf(entry) };
  }
  const { message } = error as { message?: unknown };
  return {
    message:
      typeof message === 'string'
        ? message
        : 'Ein unerwarteter Fehler ist aufgetreten. Bitte versuche es erneut.',
  };
}

function sentenceOf({ description, identifier, title, userMessage }: AuthErrorEntry) {
  const message = userMessage.startsWith(title) ? userMessage : `${title}. ${userMessage}`;
  // Where we have no words of our own for a code, the backend's are better than none.
  const hasOwnWords = AUTH_ERRORS.has(identifier) || description === identifier;
  return hasOwnWords ? message : `${message} ${description}`;
}
