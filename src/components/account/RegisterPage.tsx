/*
 * Shows the shared sign-in page opened on its register tab and passes on an error that a social
 * sign-in left in the address.
 */
import { getRouteApi } from '@tanstack/react-router';

import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { QUERY_PARAMS } from '@/lib/appPaths';

import { AuthPage } from './sign-in/AuthPage';

export function RegisterPage() {
  const { [QUERY_PARAMS.socialAuthError]: socialAuthError } =
    getRouteApi('/_not-authed/register').useSearch();
  usePageTitleUpdate('Registrieren');

  return <AuthPage tab="register" socialAuthError={socialAuthError} />;
}
