import { normalizeUnknownError } from '@/lib/errorHandling/normalizeUnknownError';

import { AUTH_ERRORS } from './authErrors';
import { authErrorMessage } from './describeError';
import { AUTH_ERROR_MESSAGE_CODES, readAuthErrorFacts } from './expectedAuthErrors';
import { parseAuthError } from './parseAuthError';
import { webAuthClient } from './webAuthClient';

/** Has a code sent to the new address. The answer is what kept it from being sent, or null. */
export async function requestEmailChangeCode(newEmail: string): Promise<object | null> {
  try {
    const { error } = await webAuthClient.emailOtp.requestEmailChange({ newEmail });
    return error && withMessageCode(error);
  } catch (error) {
    return normalizeUnknownError(error);
  }
}

/** Gives the account its new address. Fails with the backend's refusal. */
export async function redeemEmailChangeCode(newEmail: string, otp: string) {
  const { error } = await webAuthClient.emailOtp.changeEmail({ newEmail, otp });
  const refusal = error && withMessageCode(error);
  // No code is sent for the current address: it became that by an earlier try, whose answer was lost.
  if (refusal && parseAuthError(refusal).identifier !== 'EMAIL_IS_THE_SAME') throw refusal;
  webAuthClient.$store.notify('$sessionSignal');
}

/** Refusals of the address itself: their words belong beside its field. */
const EMAIL_FIELD_ERROR_CODES = ['EMAIL_IS_THE_SAME', 'INVALID_EMAIL', 'VALIDATION_ERROR'];

export function isEmailFieldError(error: unknown) {
  return EMAIL_FIELD_ERROR_CODES.includes(parseAuthError(error).identifier);
}

export function emailChangeErrorText(error: unknown) {
  const { identifier, userMessage } = parseAuthError(error);
  return AUTH_ERRORS.has(identifier) ? userMessage : authErrorMessage(error);
}

/** Some refusals say only in words what they mean. */
export function withMessageCode<Failure extends object>(error: Failure): Failure {
  const { code, message = '' } = readAuthErrorFacts(error);
  if (code || !Object.hasOwn(AUTH_ERROR_MESSAGE_CODES, message)) return error;
  return { ...error, code: AUTH_ERROR_MESSAGE_CODES[message] };
}
