import { createFileRoute, redirect } from '@tanstack/react-router';

import type { RouterContext } from '@/app/routerContext';
import { AuthedLayout } from '@/components/app-shell/AuthedLayout';
import { QUERY_PARAMS } from '@/lib/appPaths';
import { attributionOfPage, readLastTouchContext } from '@/lib/attribution/capture';
import { pickAttributionSearch } from '@/lib/auth/searchSchemas';
import { logger } from '@/lib/logger';
import { getSupportViewGrantId } from '@/lib/support-view/supportView.store';
import { claimUnsavedText, readFarewell } from '@/lib/userData';
import { authEntriesActions } from '@/stores/authEntries.store';

export const Route = createFileRoute('/_authed')({
  beforeLoad: ({ context, location, preload }) => {
    const { auth } = context;
    if (auth.isAuthenticated) {
      // A page that is loaded ahead may still be told of somebody who is signing out.
      if (!preload && !getSupportViewGrantId()) claimUnsavedText(auth.user.id);
      prefetchFrame(context);
      return { user: auth.user };
    }
    logger.info({ operation: 'route.authed' }, 'Not authenticated, redirecting to login');
    throw redirect({
      to: '/login',
      search: {
        ...pickAttributionSearch(location.search),
        // Whoever signs in after a goodbye may be somebody else, and must not meet the last one's searches.
        [QUERY_PARAMS.redirectedFrom]: readFarewell() === 'signed-out' ? location.pathname : location.href,
        [QUERY_PARAMS.wasSignedOut]: true,
        clearUserData: true,
      },
    });
  },
  loader: ({ context: { auth } }) => {
    const user = auth.isAuthenticated ? auth.user : undefined;
    authEntriesActions.forget();
    if (user) void reportLanding(user.id);
    return { user };
  },
  component: AuthedLayout,
});

/** What the frame shows of the user travels with what the page's own guards ask, so that both appear at once. */
function prefetchFrame({ api, queryClient }: RouterContext) {
  void queryClient.prefetchQuery(api.users.getUserDetails.queryOptions());
  void queryClient.prefetchQuery(api.notifications.getAmountOfUnreadNotifications.queryOptions());
  void queryClient.prefetchQuery(api.caisy.app.getAllChangelogPosts.queryOptions());
}

/** Which marketing led here, if any did, is of no use to the page, so it doesn't wait for it. */
async function reportLanding(userId: string) {
  if (!attributionOfPage() && !readLastTouchContext()) return;
  const { captureAuthenticatedAttributionTouch } =
    await import('@/lib/attribution/captureAuthenticatedTouch');
  captureAuthenticatedAttributionTouch(userId);
}
