import { createRouter } from '@tanstack/react-router';
import { lazy, Suspense } from 'react';

import { DefaultRouteErrorComponent } from '@/components/status/DefaultRouteErrorComponent';
import { NotFoundPage } from '@/components/status/NotFoundPage';
import { api, queryClient } from '@/lib/api';
import { ApiProvider } from '@/lib/api/ApiProvider';
import { QUERY_PARAMS } from '@/lib/appPaths';
import { URL_ATTRIBUTION_KEYS } from '@/lib/attribution/params';
import { createRouterErrorReporter } from '@/lib/monitoring';
import { createSearchParamsCodec } from '@/lib/searchParams';
import { routeTree } from '@/routeTree.gen';

import { guardViewTransitions } from './viewTransitions';

/** Links from outside carry these; a referral code or a state that looks like a number has to stay text. */
const SEARCH_PARAM_CODEC_KEYS = [
  ...URL_ATTRIBUTION_KEYS,
  QUERY_PARAMS.attributionToken,
  'client_id',
  'code_challenge',
  'ref_code',
  'state',
];

// It comes with the kit of all frames. Until then the document's own skeleton stands, or the page before.
const RoutePendingComponent = lazy(async () => {
  const { RoutePendingComponent: component } = await import('@/components/app-shell/RoutePendingComponent');
  return { default: component };
});

export function createAppRouter() {
  guardViewTransitions(document);

  const router = createRouter({
    ...createSearchParamsCodec(SEARCH_PARAM_CODEC_KEYS),
    routeTree,
    context: { api, auth: { isAuthenticated: false }, queryClient },
    Wrap: ApiProvider,

    defaultErrorComponent: DefaultRouteErrorComponent,
    defaultNotFoundComponent: () => <NotFoundPage />,
    defaultPendingComponent: () => (
      <Suspense>
        <RoutePendingComponent />
      </Suspense>
    ),
    // A skeleton that flashes by is worse than a moment of stillness.
    defaultPendingMs: 1000,
    defaultPendingMinMs: 500,
    defaultPreload: 'intent',
    defaultViewTransition: window.matchMedia('(min-width: 1024px)').matches,
    scrollRestoration: true,
  });

  router.options.defaultOnCatch = createRouterErrorReporter(() => router.state.matches);

  const startViewTransition = router.startViewTransition;
  router.startViewTransition = (update) => {
    const isFirstPage = !router.state.resolvedLocation;
    return isFirstPage || document.hidden ? update() : startViewTransition(update);
  };
  return router;
}

export type AppRouter = ReturnType<typeof createAppRouter>;

declare module '@tanstack/react-router' {
  interface Register {
    router: AppRouter;
  }
}
