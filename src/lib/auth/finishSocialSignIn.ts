// The one call of this page would have to wait for it.
import '@/lib/api/links';
import type { z } from 'zod';

import { apiClient } from '@/lib/api';
import { APP_PATHS } from '@/lib/appPaths';
import { captureAttributionOnNavigation } from '@/lib/attribution/capture';
import { normalizeUnknownError } from '@/lib/errorHandling/normalizeUnknownError';
import { logger } from '@/lib/logger';
import { sendTagManagerEvent, sendTagManagerEventOnce, signupCompletedEventKey } from '@/lib/tagManager';

import { oncePerPageLoad } from './oncePerPageLoad';
import { isSocialAuthError } from './reportSocialSignInError';
import type { authCallbackSearchSchema } from './searchSchemas';
import { SOCIAL_PROVIDER_ERROR_CODES, socialProviderError, socialSignUpError } from './socialAuthErrors';

/** Completes the account of somebody whom Google or Apple sent back. The answer is where they wanted to go. */
export async function finishSocialSignIn(search: z.output<typeof authCallbackSearchSchema>): Promise<string> {
  const { error: providerError, 'redirected-from': target = APP_PATHS.dashboard } = search;
  // Thrown outside the try, so this error skips the normalising below, and the backend is never
  // asked to finish the sign-up.
  if (providerError) throw socialProviderError(providerError, describeProviderError(providerError));

  try {
    captureAttributionOnNavigation();
    const answer = await finishSignUp(search);
    // A refusal arrives as an ordinary answer, not as a rejected call. It has to be thrown here,
    // or the visitor would be sent on to the target without a finished sign-in.
    if (!answer.success) throw socialSignUpError(answer.error, describeSignUpError(answer.error));
    logger.info({ operation: 'auth.socialCallback', route: target }, 'Social login done');
    return target;
  } catch (error) {
    throw normalizeUnknownError(error);
  }
}

/**
 * The search is not read here; it is only the argument that the wrapper receives. Reporting sits
 * inside the wrapped function, so it happens when the mutation runs and not for each call of
 * finishSocialSignIn.
 */
const finishSignUp = oncePerPageLoad(async (_search: object) => {
  const answer = await apiClient.authentication.finishSocialSignUp.mutate();
  if (answer.success) reportSignIn(answer);
  return answer;
});

/**
 * Derived from the client, so it follows the API. The Extract below keeps only the successful
 * variant, the one that reportSignIn reads event, provider and user from.
 */
type SignUpAnswer = Awaited<ReturnType<typeof apiClient.authentication.finishSocialSignUp.mutate>>;

/** Tells the advertising tags, where the visitor allows them. */
function reportSignIn({ event, provider, user }: Extract<SignUpAnswer, { success: true }>) {
  const params = { method: provider };
  const userData = {
    userDataType: 'gtmUserData',
    email: user.email,
    first_name: user.firstName,
    last_name: user.lastName,
    user_id: user.id,
  } as const;
  // Any event other than 'login' is reported as a sign-up, under a key made from the user's id.
  if (event === 'login') return sendTagManagerEvent({ name: 'login', params }, userData);
  sendTagManagerEventOnce({ name: 'sign_up', params }, userData, signupCompletedEventKey(user.id));
}

const TRY_AGAIN = 'Bitte versuche es erneut oder nutze eine andere Anmeldemethode.';

/** The sentence on the error page. */
export function authCallbackErrorText(error: unknown): string {
  // These errors already carry the sentence for the page, so it is shown unchanged.
  if (isSocialAuthError(error)) return error.message;
  const { data, message } = (error ?? {}) as { data?: { code?: unknown } | null; message?: unknown };
  // The code in data wins, and the message counts only where that code is missing. With data.code
  // 'FORBIDDEN' and the message 'UNAUTHORIZED', the general sentence appears.
  return (data?.code ?? message) === 'UNAUTHORIZED'
    ? 'Es läuft gerade keine Anmeldung oder sie ist abgelaufen. Bitte melde dich erneut an.'
    : TRY_AGAIN;
}

function describeProviderError(code: string) {
  // The code comes from the address of the page, so only listed ones are repeated to the visitor.
  // Any other text gives the general sentence alone.
  return SOCIAL_PROVIDER_ERROR_CODES.includes(code) ? `${TRY_AGAIN} Grund: ${code}` : TRY_AGAIN;
}

function describeSignUpError(text: string) {
  // Matches the backend's exact wording; if that changes, the visitor gets the general failure
  // sentence instead.
  return text === 'Account not found'
    ? 'Zu dieser Anmeldung gibt es kein Konto. Bitte registriere dich oder nutze eine andere Anmeldemethode.'
    : `Die Anmeldung ist fehlgeschlagen. ${TRY_AGAIN}`;
}
