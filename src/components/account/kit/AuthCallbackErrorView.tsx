import { getRouteApi } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { useEffect } from 'react';

import { ErrorReferenceNotice } from '@/components/errors/ErrorReferenceNotice';
import { useErrorReference } from '@/components/errors/useErrorReference';
import { AUTH_PATHS, QUERY_PARAMS } from '@/lib/appPaths';
import { forgetDesktopHandOff } from '@/lib/auth/desktopHandOff';
import { isDesktopAuthorizeRedirect } from '@/lib/auth/desktopRequest';
import { authCallbackErrorText } from '@/lib/auth/finishSocialSignIn';

import { AuthErrorAlert } from './AuthErrorAlert';
import { AuthLayout } from './AuthLayout';
import { DESKTOP_AUTH_STORY, WEB_AUTH_STORY } from './authStories';

type AuthCallbackErrorViewProps = { title: string; description: string; error?: unknown };

/** The end of a sign-in with Google or Apple that came to nothing, and the way back to where it began. */
export function AuthCallbackErrorView({ title, description, error }: AuthCallbackErrorViewProps) {
  const { 'redirected-from': target } = getRouteApi('/auth-callback').useSearch();
  const reference = useErrorReference(error);
  const isForDesktop = target !== undefined && isDesktopAuthorizeRedirect(target);
  // A refused account must not reach the desktop app by the token that the provider's answer left behind.
  useEffect(forgetDesktopHandOff, []);

  return (
    <AuthLayout story={isForDesktop ? DESKTOP_AUTH_STORY : WEB_AUTH_STORY} title={title} intro={description}>
      {error !== undefined && (
        <AuthErrorAlert error={{ message: authCallbackErrorText(error) }} errorType="other" />
      )}
      <Button asChild className="w-full">
        <a href={isForDesktop ? target : loginAddress(target)}>Zurück zur Anmeldung</a>
      </Button>
      {reference && <ErrorReferenceNotice reference={reference} source="error-page" align="start" />}
    </AuthLayout>
  );
}

function loginAddress(target: string | undefined) {
  const query = target && `?${QUERY_PARAMS.redirectedFrom}=${encodeURIComponent(target)}`;
  return AUTH_PATHS.login + (query ?? '');
}
