import { useNavigate, useRouter } from '@tanstack/react-router';
import { useEffect, useState } from 'react';

import { invalidateQueries } from '@/lib/api/invalidateQueries';
import { APP_PATHS } from '@/lib/appPaths';
import { type DesktopHandOffContext, transferSessionToDesktop } from '@/lib/auth/desktopHandOff';
import { canRequestNewCode, isSentCodeUsedUp } from '@/lib/auth/emailCode';
import { parseAuthError, readValidEmail } from '@/lib/auth/parseAuthError';
import { webAuthClient } from '@/lib/auth/webAuthClient';
import { sendTagManagerEvent } from '@/lib/tagManager';
import { authEntriesActions, useAuthEntriesStore } from '@/stores/authEntries.store';
import { loadScreenCode } from '@/utils/loadScreenCode';
import { whenIdle } from '@/utils/whenIdle';

import { sendVerificationCode } from './sendVerificationCode';
import { useSessionAfterSignIn } from './useSessionAfterSignIn';

type SignInOptions = {
  desktop?: DesktopHandOffContext;
  onEmailConfirmationRequired: (email: string, isCodeSent: boolean) => void;
  redirectedFrom?: string;
};

/** Signs in and goes on: to where the visitor was heading, to the code step, or back to the desktop app. */
export function useSignIn({
  desktop,
  onEmailConfirmationRequired,
  redirectedFrom = APP_PATHS.dashboard,
}: SignInOptions) {
  const [error, setError] = useState<unknown>();
  const [isSubmitting, setIsSubmitting] = useState(false);
  const [isSignedIn, setIsSignedIn] = useState(false);
  const navigate = useNavigate();

  const isReadyToLeave = useSessionAfterSignIn(isSignedIn) !== null;
  useEffect(() => {
    if (isReadyToLeave) void navigate({ href: redirectedFrom, replace: true });
  }, [isReadyToLeave, navigate, redirectedFrom]);

  // The page behind comes while they type.
  const router = useRouter();
  const isLeadingOn = !desktop;
  useEffect(() => {
    const { pathname: to } = new URL(redirectedFrom, window.location.href);
    if (isLeadingOn)
      whenIdle(() => void loadScreenCode(router, router.buildLocation({ to })).catch(() => {}));
  }, [router, isLeadingOn, redirectedFrom]);

  async function signIn(entries: { identifier: string; password: string }) {
    const email = entries.identifier.trim();
    let isHandingOff = false;
    setIsSubmitting(true);
    desktop?.onSignInPending(true);
    try {
      await invalidateQueries.invalidateEverything();
      const { data, error: refusal } = await webAuthClient.signIn.email({
        email,
        password: entries.password,
        fetchOptions: { query: desktop?.request },
      });
      if (!data?.user) throw refusal ?? new Error('Die Anmeldung ist fehlgeschlagen.');
      authEntriesActions.forget();
      reportPasswordLogin(data.user);
      if (!desktop) return setIsSignedIn(true);

      isHandingOff = true;
      desktop.onHandoff(await transferSessionToDesktop(desktop.request));
    } catch (failure) {
      // After a failed hand-off the form stays, with its error, though the browser is signed in by now.
      if (!isHandingOff) desktop?.onSignInPending(false);
      const isUnconfirmed = !isHandingOff && parseAuthError(failure).identifier === 'EMAIL_NOT_VERIFIED';
      const refusal = isUnconfirmed ? await askForCode(readValidEmail(failure) ?? email) : failure;
      if (!refusal) return;
      setError(refusal);
      setIsSubmitting(false);
    }
  }

  /** Opens the code step. The answer is what kept it closed. */
  async function askForCode(email: string) {
    const { lastSentCode } = useAuthEntriesStore.getState();
    const isNewCodeDue = canRequestNewCode(lastSentCode, email, Date.now());
    const refusal = isNewCodeDue ? await sendVerificationCode(email) : undefined;
    if (refusal) {
      const isLimited = parseAuthError(refusal).identifier === 'TOO_MANY_CODES_REQUESTED';
      // The newest code may still do, unless it is known to be dead.
      if (!isLimited || isSentCodeUsedUp(lastSentCode, email)) return refusal;
    }
    onEmailConfirmationRequired(email, !refusal);
    return undefined;
  }

  return { error, isSubmitting, signIn };
}

/** Tells the advertising tags, where the visitor allows them. */
export function reportPasswordLogin({ email, id }: { email: string; id: string }) {
  const user = { userDataType: 'gtmUserData', email, user_id: id } as const;
  sendTagManagerEvent({ name: 'login', params: { method: 'email' } }, user);
}
