import { getRouteApi } from '@tanstack/react-router';
import { useEffect } from 'react';

import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { QUERY_PARAMS } from '@/lib/appPaths';
import { toast } from '@/lib/errorHandling/toast';

import { AuthPage } from './sign-in/AuthPage';

const route = getRouteApi('/_not-authed/login');

export function LoginPage() {
  const { [QUERY_PARAMS.socialAuthError]: socialAuthError } = route.useSearch();
  usePageTitleUpdate('Anmelden');
  useSignedOutNotice();

  return <AuthPage tab="login" socialAuthError={socialAuthError} />;
}

/** Says goodbye once: a reload or a shared address must not say it again. */
function useSignedOutNotice() {
  const { [QUERY_PARAMS.wasSignedOut]: wasSignedOut } = route.useSearch();
  const navigate = route.useNavigate();

  useEffect(() => {
    if (!wasSignedOut) return;
    toast.success('Abgemeldet', {
      description: 'Bis bald bei Veltrana!',
      duration: 5000,
      id: QUERY_PARAMS.wasSignedOut,
    });
    void navigate({
      search: (search) => ({
        ...search,
        [QUERY_PARAMS.wasSignedOut]: undefined,
        [QUERY_PARAMS.timestamp]: undefined,
      }),
      replace: true,
    });
  }, [navigate, wasSignedOut]);
}
