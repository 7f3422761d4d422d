/*
 * Shows the login tab of the shared sign-in page and, after a sign-out, a short farewell. A search
 * parameter says that there was one, and the stored farewell decides on the words. The parameter
 * is taken out of the address straight afterwards, and the toast goes when the page is left.
 */
import { getRouteApi } from '@tanstack/react-router';
import { useEffect } from 'react';

import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { QUERY_PARAMS } from '@/lib/appPaths';
import { toast } from '@/lib/errorHandling/toast';
import { isTextKept, readFarewell } from '@/lib/userData';

import { AuthPage } from './sign-in/AuthPage';

const route = getRouteApi('/_not-authed/login');

export function LoginPage() {
  const { [QUERY_PARAMS.socialAuthError]: socialAuthError } = route.useSearch();
  usePageTitleUpdate('Anmelden');
  useFarewell();

  return <AuthPage tab="login" socialAuthError={socialAuthError} />;
}

/** Once: a reload must not say it again. */
function useFarewell() {
  const { [QUERY_PARAMS.wasSignedOut]: wasSignedOut } = route.useSearch();
  const navigate = route.useNavigate();

  useEffect(() => {
    if (!wasSignedOut) return;
    sayFarewell();
    // Removing the parameter runs the effect once more, which then stops at the check above.
    // Replacing the history entry keeps the back button from returning to the marked address.
    void navigate({
      search: (search) => ({
        ...search,
        [QUERY_PARAMS.wasSignedOut]: undefined,
        [QUERY_PARAMS.timestamp]: undefined,
      }),
      replace: true,
    });
  }, [navigate, wasSignedOut]);
  useEffect(() => () => toast.dismiss(QUERY_PARAMS.wasSignedOut), []); // whoever has signed in needs no word of it
}

function sayFarewell() {
  // The shared id is what lets the cleanup in useFarewell dismiss either toast.
  const id = QUERY_PARAMS.wasSignedOut;
  switch (readFarewell()) {
    case 'signed-out':
      toast.success('Abgemeldet', { description: 'Bis bald bei Veltrana!', duration: 5000, id });
      return;
    case 'session-ended':
      toast.info('Deine Anmeldung ist abgelaufen', {
        description: isTextKept() ? 'Melde dich wieder an, dein Text ist noch da.' : undefined,
        id,
      });
      return;
    // The parameter alone is not enough: with no stored farewell, nothing is said.
    case undefined: // a visitor
  }
}
