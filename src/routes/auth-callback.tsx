/*
 * Finishes a social sign-in and goes on to the address it yields.
 */
import { createFileRoute, redirect } from '@tanstack/react-router';

import { AuthCallbackErrorPage } from '@/components/account/AuthCallbackErrorPage';
import { AuthCallbackPage } from '@/components/account/AuthCallbackPage';
import { finishSocialSignIn } from '@/lib/auth/finishSocialSignIn';
import { reportSocialSignInError } from '@/lib/auth/reportSocialSignInError';
import { authCallbackSearchSchema } from '@/lib/auth/searchSchemas';

export const Route = createFileRoute('/auth-callback')({
  validateSearch: authCallbackSearchSchema,
  // The loader gets no search of its own, so all of it is passed on as deps.
  loaderDeps: ({ search }) => search,
  loader: async ({ deps }) => {
    // A failed sign-in rejects before the redirect is made, and so reaches onCatch and the error
    // page.
    throw redirect({ href: await finishSocialSignIn(deps) });
  },
  onCatch: reportSocialSignInError,
  component: AuthCallbackPage,
  errorComponent: AuthCallbackErrorPage,
});
