/*
 * Chooses what the browser shows during a desktop sign-in, by a fixed order of checks. A token
 * wins over everything; then comes a placeholder while the session is unknown, then the choice of
 * account if somebody is signed in, and otherwise the forms. The account choice and the forms both
 * get the setter of the token as onHandoff, so either of them leads to the last screen by calling
 * it.
 */
import { Skeleton } from '@veltrana/design-system/skeleton';
import { useState } from 'react';

import { readDesktopHandOffCookie } from '@/lib/auth/desktopHandOff';
import type { DesktopAuthorizeRequest } from '@/lib/auth/desktopRequest';
import { webAuthClient } from '@/lib/auth/webAuthClient';

import { AuthLayout } from '../kit/AuthLayout';
import { DESKTOP_AUTH_BRAND, DESKTOP_DEVICE } from '../kit/authStories';
import { AuthForms, type AuthTab } from '../sign-in/AuthForms';
import { DesktopAccountChoice } from './DesktopAccountChoice';
import { DesktopHandOffComplete } from './DesktopHandOffComplete';

type DesktopHandOffFlowProps = {
  request: DesktopAuthorizeRequest;
  tab: AuthTab;
  socialAuthError?: string;
};

/** In the browser that the desktop app opened: somebody signs in, and the app gets a session of its own. */
export function DesktopHandOffFlow({ request, ...formsProps }: DesktopHandOffFlowProps) {
  // Who came back from Google or Apple has a token waiting already.
  const [token, setToken] = useState(() => readDesktopHandOffCookie(request.state));
  // Set through the forms. While it is true, neither the placeholder nor the account choice takes
  // their place, even if a session turns up in the middle of a sign-in.
  const [isSignInPending, setIsSignInPending] = useState(false);
  const session = webAuthClient.useSession();
  // Once known, a later look at the session must not take the forms away.
  const [isSettled, setIsSettled] = useState(!session.isPending);
  // React allows a component to set its own state while rendering and renders it again at once,
  // before its children. The check of isSettled ends this after one round.
  if (!isSettled && !session.isPending) setIsSettled(true);

  if (token) {
    return (
      <AuthLayout
        {...DESKTOP_AUTH_BRAND}
        title="Du bist angemeldet"
        intro="Veltrana öffnet sich jetzt. Falls dein Browser fragt, ob er die App öffnen darf, bestätige das."
      >
        <DesktopHandOffComplete token={token} />
      </AuthLayout>
    );
  }

  if (!isSignInPending && !isSettled) {
    return (
      <AuthLayout {...DESKTOP_AUTH_BRAND} title="Einen Moment …">
        <div aria-busy className="flex flex-col gap-4">
          <Skeleton className="h-10 w-full" />
          <Skeleton className="h-10 w-full" />
          <Skeleton className="h-10 w-full" />
        </div>
      </AuthLayout>
    );
  }

  if (!isSignInPending && session.data) {
    return (
      <AuthLayout
        {...DESKTOP_AUTH_BRAND}
        title="Mit diesem Konto fortfahren?"
        intro={`In diesem Browser bist du bereits angemeldet. Wähle, mit welchem Konto du Veltrana auf deinem ${DESKTOP_DEVICE.device} verwendest.`}
      >
        <DesktopAccountChoice request={request} user={session.data.user} onHandoff={setToken} />
      </AuthLayout>
    );
  }

  return (
    <AuthForms
      {...formsProps}
      desktop={{ request, onHandoff: setToken, onSignInPending: setIsSignInPending }}
    />
  );
}
