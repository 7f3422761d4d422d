/** Why a sign-in with Google or Apple came to nothing. */
export type SocialAuthReason =
  | 'account-not-found'
  | 'provider-cancelled'
  | 'provider-error'
  | 'sign-up-failed';

/** What the provider may answer in the address that leads back. Any other word counts as "other". */
export const SOCIAL_PROVIDER_ERROR_CODES: readonly string[] = [
  'access_denied',
  'account_already_linked_to_different_user',
  'account_not_linked',
  'email_not_found',
  'internal_server_error',
  'invalid_callback_request',
  'invalid_code',
  'invalid_request',
  'invalid_scope',
  'no_callback_url',
  'no_code',
  'oauth_provider_not_found',
  'please_restart_the_process',
  'server_error',
  'signup_disabled',
  'state_mismatch',
  'state_not_found',
  'temporarily_unavailable',
  'unable_to_create_session',
  'unable_to_create_user',
  'unable_to_get_user_info',
  'unable_to_link_account',
  'unauthorized_client',
  'unsupported_response_type',
];

/** What the backend may answer when it finishes the sign-up. */
const SOCIAL_SIGN_UP_ERROR_MESSAGES: readonly string[] = [
  'Account not found',
  'An error occurred while finishing signup',
  'Email already taken',
  'Invalid account configuration',
  'Invalid email format',
  'Invalid user data',
  'Invalid user session data',
];

/** Its message is for the visitor; code and reason are a small fixed vocabulary for monitoring. */
export class SocialAuthError extends Error {
  override readonly name = 'SocialAuthError';

  constructor(
    message: string,
    readonly reason: SocialAuthReason,
    readonly code: string,
  ) {
    super(message);
  }
}

export function socialProviderError(code: string, message: string) {
  const reason = code === 'access_denied' ? 'provider-cancelled' : 'provider-error';
  return new SocialAuthError(message, reason, knownCode(code, SOCIAL_PROVIDER_ERROR_CODES));
}

export function socialSignUpError(text: string | undefined, message: string) {
  const reason = text === 'Account not found' ? 'account-not-found' : 'sign-up-failed';
  return new SocialAuthError(message, reason, knownCode(text, SOCIAL_SIGN_UP_ERROR_MESSAGES));
}

function knownCode(code: string | undefined, known: readonly string[]) {
  return code !== undefined && known.includes(code) ? code : 'other';
}
