import { expect, test } from 'vitest';

import { isSocialAuthError, SocialAuthFailure } from './reportSocialSignInError';
import { socialProviderError, socialSignUpError } from './socialAuthErrors';

test.each([
  [socialProviderError, 'access_denied', 'provider-cancelled', 'access_denied'],
  [socialProviderError, 'state_mismatch', 'provider-error', 'state_mismatch'],
  [socialProviderError, 'anna@beispiel.de', 'provider-error', 'other'],
  [socialSignUpError, 'Account not found', 'account-not-found', 'Account not found'],
  [socialSignUpError, 'Email already taken', 'sign-up-failed', 'Email already taken'],
  [socialSignUpError, 'anna@beispiel.de is taken', 'sign-up-failed', 'other'],
])('%o of "%s": %s, %s', (create, answer, reason, code) => {
  const error = create(answer, 'Bitte versuche es erneut.');
  expect(error).toMatchObject({ message: 'Bitte versuche es erneut.', reason, code });
  expect(isSocialAuthError(error)).toBe(true);
  expect(new SocialAuthFailure(error.reason, error.code).message).toBe(
    `Social sign-in failed (${reason}: ${code})`,
  );
});
