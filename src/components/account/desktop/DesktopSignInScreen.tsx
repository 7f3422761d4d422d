/*
 * Starts the sign-in from the desktop app and shows how far it has got. The button only asks the
 * bridge to begin; what happens afterwards arrives as a state that a hook follows. That state
 * decides the title, the error notice, the marked step and the label of the button. Without a
 * bridge the state stays unset and a click does nothing.
 */
import { Button } from '@veltrana/design-system/button';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { Check, Ellipsis } from 'lucide-react';
import { useEffect, useState } from 'react';

import { Notice } from '@/components/page/Notice';
import { usePending } from '@/hooks/usePending';
import { getDesktopBridge } from '@/lib/desktop/bridge';
import type { DesktopAuthState, SignInErrorKind } from '@/lib/desktop/channels';
import { followDesktopState } from '@/lib/desktop/followDesktopState';
import { toast } from '@/lib/errorHandling/toast';
import { reportError } from '@/lib/logger';

import { AuthLayout } from '../kit/AuthLayout';
import { DESKTOP_AUTH_BRAND } from '../kit/authStories';

/**
 * The Record type asks for a message for each kind of error, so a new kind does not compile until
 * it has one here.
 */
const DESKTOP_SIGN_IN_ERROR_MESSAGES: Record<SignInErrorKind, string> = {
  'code-expired': 'Die Anmeldung ist abgelaufen. Sie ist nur fünf Minuten gültig.',
  failed: 'Die Anmeldung konnte nicht abgeschlossen werden.',
  'flow-lost': 'Diese Anmeldung gehört zu einem früheren Start der App oder wurde schon verwendet.',
  network: 'Die App konnte den Server nicht erreichen. Bitte prüfe deine Internetverbindung.',
};

/** The desktop app never asks for a password. It sends the browser, and waits here for it to come back. */
export function DesktopSignInScreen() {
  const authState = useDesktopAuthState();
  const [isStarting, run] = usePending();
  // Until the first state arrives, the screen looks as if nothing had been started.
  const isAwaiting = authState?.isAwaitingCallback ?? false;
  const errorKind = authState?.signInError;

  async function signIn() {
    const desktop = getDesktopBridge();
    if (!desktop) return;
    try {
      // Errors take two ways: a rejection of this call is reported and ends in a toast, while
      // signInError comes with the followed state and stands in the notice above the steps.
      await run(() => desktop.auth.requestSignIn());
    } catch (error) {
      reportError(error, { operation: 'desktop.requestSignIn' });
      toast.error('Anmeldung konnte nicht gestartet werden', {
        description: 'Bitte prüfe deine Internetverbindung und versuche es erneut.',
      });
    }
  }

  return (
    <AuthLayout {...DESKTOP_AUTH_BRAND} {...textsFor(isAwaiting, errorKind)}>
      {errorKind && <Notice variant="scarlet">{DESKTOP_SIGN_IN_ERROR_MESSAGES[errorKind]}</Notice>}
      <SignInSteps isAwaiting={isAwaiting} />
      <Button
        variant={isAwaiting ? 'subtle' : 'primary'}
        loading={isStarting}
        className="w-full"
        onClick={() => void signIn()}
      >
        {isAwaiting
          ? 'Browser erneut öffnen'
          : errorKind
            ? 'Anmeldung erneut starten'
            : 'Im Browser anmelden'}
      </Button>
      {isAwaiting && (
        <p className="text-muted-foreground text-sm">
          Kein Browserfenster zu sehen oder die Anmeldung abgebrochen? Öffne den Browser einfach erneut.
        </p>
      )}
    </AuthLayout>
  );
}

function textsFor(isAwaiting: boolean, errorKind: SignInErrorKind | null | undefined) {
  // Waiting goes first, so an error that is still in the state changes neither title nor intro
  // during a new attempt.
  if (isAwaiting) {
    return {
      title: 'Weiter in deinem Browser',
      intro:
        'Melde dich im Browserfenster an oder bestätige dein Konto. Danach geht es hier automatisch weiter.',
    };
  }
  return {
    title: errorKind ? 'Anmeldung nicht abgeschlossen' : 'Willkommen bei Veltrana',
    intro: 'Du meldest dich sicher in deinem Browser an und kehrst danach automatisch in die App zurück.',
  };
}

/**
 * Gives undefined until the first state has come, and for as long as the screen stands if there is
 * no bridge.
 */
function useDesktopAuthState() {
  const [authState, setAuthState] = useState<DesktopAuthState>();
  useEffect(() => {
    const desktop = getDesktopBridge();
    // What followDesktopState returns goes to React as the cleanup of the effect, which ends the
    // following when the screen goes away. The empty dependency list keeps it to one start per
    // mount.
    return desktop ? followDesktopState(desktop.auth, setAuthState) : undefined;
  }, []);
  return authState;
}

/**
 * The order counts, because positions are compared with the current step. The texts are also the
 * React keys, so no two may be alike.
 */
const DESKTOP_SIGN_IN_STEPS = [
  'Browser öffnen',
  'Anmelden oder Konto bestätigen',
  'Automatisch zurück in die App',
];

function SignInSteps({ isAwaiting }: { isAwaiting: boolean }) {
  // While waiting this is 1: the first step is done and gets a check, the second is current and
  // gets the ellipsis, the third shows its number 3. Otherwise it is 0: the first step is current
  // and shows a 1, and none is done. The last step never becomes current, as the app has moved on
  // by then or is back at the start.
  const current = isAwaiting ? 1 : 0;

  return (
    <ol aria-label="Ablauf der Anmeldung" className="flex flex-col">
      {DESKTOP_SIGN_IN_STEPS.map((step, position) => {
        const isDone = position < current;
        const isCurrent = position === current;
        return (
          <li
            key={step}
            aria-current={isCurrent ? 'step' : undefined}
            className={mergeClassNames(
              'group relative flex gap-3 pb-5 last:pb-0',
              isCurrent ? 'font-semibold' : !isDone && 'text-muted-foreground',
            )}
          >
            <span
              aria-hidden
              className={mergeClassNames(
                'flex size-7 shrink-0 items-center justify-center rounded-full text-sm [&_svg]:size-4',
                isDone && 'bg-primary text-primary-foreground',
                isCurrent && 'border-2 border-primary',
                !isDone && !isCurrent && 'bg-muted',
              )}
            >
              {isDone ? <Check /> : isCurrent && isAwaiting ? <Ellipsis /> : position + 1}
            </span>
            <span className="pt-0.5">{step}</span>
            <span
              aria-hidden
              className={mergeClassNames(
                'absolute top-8 bottom-1 left-3.5 w-px -translate-x-1/2 group-last:hidden',
                isDone ? 'bg-primary' : 'bg-border',
              )}
            />
          </li>
        );
      })}
    </ol>
  );
}
