import { Button } from '@veltrana/design-system/button';
import { useState } from 'react';

import { useStepsBack } from '@/hooks/useStepsBack';
import { invalidateQueries } from '@/lib/api/invalidateQueries';
import { type DesktopHandOffContext, transferSessionToDesktop } from '@/lib/auth/desktopHandOff';
import { webAuthClient } from '@/lib/auth/webAuthClient';
import { authEntriesActions, useAuthEntriesStore } from '@/stores/authEntries.store';

import { EmailCodeEntry } from '../kit/EmailCodeEntry';
import { sendVerificationCode } from './sendVerificationCode';
import { useSessionAfterSignIn } from './useSessionAfterSignIn';

type EmailCodeStepProps = {
  email: string;
  backLabel: string;
  onBack: () => void;
  onConfirmed: (user: { email: string; id: string }) => void;
  desktop?: DesktopHandOffContext;
};

/** Confirms an address, which also signs its owner in. */
export function EmailCodeStep({ email, backLabel, onBack, onConfirmed, desktop }: EmailCodeStepProps) {
  const sentCode = useAuthEntriesStore(({ lastSentCode }) => lastSentCode);
  const [isRedeemed, setIsRedeemed] = useState(false);
  useSessionAfterSignIn(isRedeemed && !desktop);
  useStepsBack(isRedeemed ? undefined : onBack);

  async function submit(otp: string) {
    if (!isRedeemed) await confirm(otp);
    if (desktop) desktop.onHandoff(await transferSessionToDesktop(desktop.request));
  }

  async function confirm(otp: string) {
    desktop?.onSignInPending(true);
    try {
      await invalidateQueries.invalidateEverything();
      const { data, error } = await webAuthClient.emailOtp.verifyEmail({ email, otp });
      const user = data?.user ?? (await signInByPassword());
      if (!user) throw error ?? new Error('Die Bestätigung ist fehlgeschlagen.');
      setIsRedeemed(true);
      authEntriesActions.forget();
      onConfirmed(user);
    } catch (error) {
      desktop?.onSignInPending(false);
      throw error;
    }
  }

  /** An earlier try, whose answer was lost, may have confirmed the address. Its code is spent, the password is not. */
  async function signInByPassword() {
    const { lastEnteredPassword: password } = useAuthEntriesStore.getState();
    const { data } = await webAuthClient.signIn.email({ email, password });
    return data?.user;
  }

  return (
    <EmailCodeEntry
      email={email}
      sentCode={sentCode}
      onSubmit={submit}
      onResend={() => sendVerificationCode(email)}
      onCodeUsedUp={() => authEntriesActions.markSentCodeUsedUp(email)}
      isCodeRedeemed={isRedeemed}
      submitLabel={isRedeemed && desktop ? 'Erneut versuchen' : undefined}
      secondaryAction={
        !isRedeemed && (
          <Button type="button" variant="link" size="sm" className="self-start" onClick={onBack}>
            {backLabel}
          </Button>
        )
      }
    />
  );
}
