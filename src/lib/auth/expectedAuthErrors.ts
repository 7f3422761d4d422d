/** Refusals that come with a message, but without the code that they should have. */
export const AUTH_ERROR_MESSAGE_CODES: Readonly<Record<string, string>> = {
  'Email already in use': 'EMAIL_ALREADY_IN_USE',
  'Email is the same': 'EMAIL_IS_THE_SAME',
};

/** What a person's own input brings about. The screen tells them, and there is nothing to report. */
const EXPECTED_AUTH_ERROR_CODES: ReadonlySet<string> = new Set([
  'EMAIL_ALREADY_IN_USE',
  'EMAIL_CHANGE_NOT_ALLOWED',
  'EMAIL_IS_THE_SAME',
  'EMAIL_NOT_VERIFIED',
  'INVALID_EMAIL_OR_PASSWORD',
  'INVALID_OTP',
  'INVALID_PASSWORD',
  'INVALID_TOKEN',
  'OTP_EXPIRED',
  'TOKEN_EXPIRED',
  'TOO_MANY_ATTEMPTS',
  'TOO_MANY_CODES_REQUESTED',
  'USER_ALREADY_EXISTS',
  'USER_ALREADY_EXISTS_USE_ANOTHER_EMAIL',
]);

export function isExpectedAuthError(error: unknown): boolean {
  if (isBareRateLimit(error)) return true;
  const { code, message, status } = readAuthErrorFacts(error);
  const known = code ?? (message === undefined ? undefined : ownCode(message));
  return known !== undefined && EXPECTED_AUTH_ERROR_CODES.has(known) && isClientStatus(status);
}

/** The general limit on requests answers with nothing but its status. */
export function isBareRateLimit(error: unknown): boolean {
  const { code, status } = readAuthErrorFacts(error);
  return status === 429 && code === undefined;
}

/** The members that decide what a failed call means, where they are what they should be. */
export function readAuthErrorFacts(error: unknown) {
  const { code, message, status } = (error ?? {}) as { code?: unknown; message?: unknown; status?: unknown };
  return {
    code: typeof code === 'string' && code !== '' ? code : undefined,
    message: typeof message === 'string' ? message : undefined,
    status: typeof status === 'number' ? status : undefined,
  };
}

function ownCode(message: string) {
  return Object.hasOwn(AUTH_ERROR_MESSAGE_CODES, message) ? AUTH_ERROR_MESSAGE_CODES[message] : undefined;
}

function isClientStatus(status: number | undefined) {
  return status !== undefined && status >= 400 && status <= 499;
}
