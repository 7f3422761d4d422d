/*
 * Starts the sign-in with an outside provider and keeps track of whether the page is about to be
 * left. The flag goes up before the request and stays up when that ends without an outcome. With
 * one, the error is shown and the flag comes down, so that another try is possible.
 */
import { getRouteApi } from '@tanstack/react-router';
import { useState } from 'react';

import { useWindowEvent } from '@/hooks/useWindowEvent';
import type { DesktopHandOffContext } from '@/lib/auth/desktopHandOff';
import { buildLoginUrl } from '@/lib/auth/desktopRequest';
import { pickAttributionSearch } from '@/lib/auth/searchSchemas';
import { type SocialProvider, startSocialSignIn } from '@/lib/auth/socialSignIn';
import { normalizeUnknownError } from '@/lib/errorHandling/normalizeUnknownError';
import { showErrorToast } from '@/lib/errorHandling/toast';
import { reportError } from '@/lib/logger';

/** Leaves for Google or Apple. */
export function useSocialSignIn(desktop: DesktopHandOffContext | undefined) {
  const search = getRouteApi('/_not-authed').useSearch();
  const [isLeaving, setIsLeaving] = useState(false);

  // Somebody who comes back from the provider may find this very page again, as it was left.
  useWindowEvent('pageshow', ({ persisted }) => persisted && setIsLeaving(false));

  async function chooseProvider(provider: SocialProvider) {
    setIsLeaving(true);
    // Every way back leads to the same desktop sign-in.
    const desktopSignIn = desktop && buildLoginUrl(desktop.request);
    // For the desktop app, its login address is both the error path and the target, and goes
    // before the target in the search. Without the app, the error path stays undefined.
    const outcome = await startSocialSignIn({
      attributionSearch: pickAttributionSearch(search),
      errorPath: desktopSignIn,
      provider,
      query: desktop?.request,
      redirectedFrom: desktopSignIn ?? search['redirected-from'],
    }).catch((thrown: unknown) => {
      // A thrown error gets the same shape as a returned one, so that both reach the toast below.
      // Only the thrown one is reported here.
      const error = normalizeUnknownError(thrown);
      reportError(error, { operation: 'auth.socialSignIn', origin: 'app' });
      return { error };
    });
    if (!outcome) return;

    showErrorToast(outcome.error, {
      duration: Number.POSITIVE_INFINITY,
      fallbackTitle: 'Anmeldung fehlgeschlagen',
      fallbackText: 'Da ist leider etwas schiefgelaufen. Bitte versuche es erneut.',
    });
    setIsLeaving(false);
  }

  return { chooseProvider, isLeaving };
}
