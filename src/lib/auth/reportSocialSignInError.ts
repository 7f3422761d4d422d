import { logger, reportError } from '@/lib/logger';
import { getErrorReference, markErrorHandled, setErrorReference } from '@/lib/monitoring';

import type { SocialAuthError, SocialAuthReason } from './socialAuthErrors';

/** Sorts out what is worth a report. The error page then quotes it. */
export function reportSocialSignInError(error: unknown) {
  const fields = { operation: 'router.catch', origin: 'router', route: '/auth-callback' } as const;
  if (!isSocialAuthError(error)) {
    reportError(error, { ...fields, procedure: 'authentication.finishSocialSignUp' });
    return;
  }

  markErrorHandled(error);
  const { code, reason } = error;
  if (SOCIAL_AUTH_REFUSAL_REASONS.includes(reason)) {
    logger.info({ operation: 'auth.socialCallback', refusalReason: reason }, 'Social login refused');
    return;
  }
  const failure = new SocialAuthFailure(reason, code);
  reportError(failure, { ...fields, socialAuthError: code });
  const reference = getErrorReference(failure);
  if (reference) setErrorReference(error, reference);
}

/** These are the visitor's own doing: there is nothing to report. */
const SOCIAL_AUTH_REFUSAL_REASONS: readonly SocialAuthReason[] = ['account-not-found', 'provider-cancelled'];

/** By name, as chunks that were loaded apart may each hold a class of their own. */
export function isSocialAuthError(error: unknown): error is SocialAuthError {
  return error instanceof Error && error.name === 'SocialAuthError';
}

/** What monitoring gets to see in place of a `SocialAuthError`, whose message speaks German to the visitor. */
export class SocialAuthFailure extends Error {
  override readonly name = 'SocialAuthFailure';

  constructor(reason: SocialAuthReason, code: string) {
    super(`Social sign-in failed (${reason}: ${code})`);
  }
}
