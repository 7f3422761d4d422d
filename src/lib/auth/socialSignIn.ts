import { QUERY_PARAMS } from '@/lib/appPaths';
import { captureAttributionOnNavigation } from '@/lib/attribution/capture';
import { readAttributionToken } from '@/lib/attribution/token';
import { environment } from '@/lib/environment';

import type { DesktopAuthorizeRequest } from './desktopRequest';
import { isSafeRelativeRedirect } from './safeRedirect';
import type { pickAttributionSearch } from './searchSchemas';
import { restoreErrorReference, webAuthClient } from './webAuthClient';

export type SocialProvider = 'apple' | 'google';

type SocialSignIn = {
  attributionSearch: ReturnType<typeof pickAttributionSearch>;
  errorPath?: string;
  provider: SocialProvider;
  query?: DesktopAuthorizeRequest;
  redirectedFrom?: string;
};

/** Sends the browser to Google or Apple. Without an error it is on its way. */
export async function startSocialSignIn({ provider, query, ...way }: SocialSignIn) {
  captureAttributionOnNavigation();
  const urls = buildSocialSignInUrls({
    ...way,
    freshestToken: readAttributionToken() ?? way.attributionSearch.at,
    webappUrl: environment.NEXT_PUBLIC_SHARED_WEBAPP_URL,
  });
  const { error } = await webAuthClient.signIn.social({ ...urls, provider, fetchOptions: { query } });
  if (!error) return undefined;
  restoreErrorReference(error, '/sign-in/social');
  return { error };
}

type ReturnAddresses = Pick<SocialSignIn, 'attributionSearch' | 'errorPath' | 'redirectedFrom'> & {
  freshestToken?: string;
  webappUrl: string;
};

/** Where the provider sends the browser afterwards. */
export function buildSocialSignInUrls({
  attributionSearch,
  errorPath,
  freshestToken,
  redirectedFrom,
  webappUrl,
}: ReturnAddresses) {
  const callback = new URL('/auth-callback', webappUrl);
  // The token stands for everything that the link before it told.
  const attribution = freshestToken ? { [QUERY_PARAMS.attributionToken]: freshestToken } : attributionSearch;
  for (const [key, value] of Object.entries(attribution)) {
    if (value) callback.searchParams.set(key, value);
  }
  if (redirectedFrom && isSafeRelativeRedirect(redirectedFrom)) {
    callback.searchParams.set(QUERY_PARAMS.redirectedFrom, redirectedFrom);
  }
  return {
    callbackURL: callback.href,
    errorCallbackURL:
      errorPath && isSafeRelativeRedirect(errorPath) ? new URL(errorPath, webappUrl).href : undefined,
  };
}
