import { type AnyRoute, createRouter } from '@tanstack/react-router';
import { prefersStillness } from '@veltrana/design-system/motion';

import { RoutePendingComponent } from '@/components/app-shell/RoutePendingComponent';
import { DefaultRouteErrorComponent } from '@/components/status/DefaultRouteErrorComponent';
import { NotFoundPage } from '@/components/status/NotFoundPage';
import { api, queryClient } from '@/lib/api';
import { ApiProvider } from '@/lib/api/ApiProvider';
import { ATTRIBUTION_SEARCH_KEYS, DESKTOP_AUTHORIZE_PARAM_KEYS } from '@/lib/auth/searchSchemas';
import { createRouterErrorReporter } from '@/lib/monitoring';
import { createSearchParamsCodec } from '@/lib/searchParams';
import { routeTree } from '@/routeTree.gen';
import { announceFirstPage } from '@/utils/whenIdle';

import { focusNewPage } from './focusNewPage';
import { guardViewTransitions, isFadeTooDear } from './viewTransitions';

/** What looks like a number or a date here has to stay text: links from outside carry some, people type others. */
const SEARCH_PARAM_CODEC_KEYS = [
  ...ATTRIBUTION_SEARCH_KEYS,
  ...DESKTOP_AUTHORIZE_PARAM_KEYS,
  'ref_code',
  'find',
  'legalAreaId',
  'topicId',
  'uid',
];

export function createAppRouter() {
  guardViewTransitions(document);

  const router = createRouter({
    ...createSearchParamsCodec(SEARCH_PARAM_CODEC_KEYS),
    routeTree,
    context: { api, auth: { isAuthenticated: false }, queryClient },
    Wrap: ApiProvider,

    defaultErrorComponent: DefaultRouteErrorComponent,
    defaultNotFoundComponent: NotFound,
    // Not a lazy part: it takes over from the document's skeleton, and nothing may flash between the two.
    defaultPendingComponent: RoutePendingComponent,
    // A skeleton that flashes by is worse than a moment of stillness.
    defaultPendingMs: 1000,
    defaultPendingMinMs: 500,
    defaultPreload: 'intent',
    defaultViewTransition: window.matchMedia('(width >= 64rem)').matches,
    scrollRestoration: true,
  });

  router.options.defaultOnCatch = createRouterErrorReporter(() => router.state.matches);

  // The default serves loaders alone. What only a screen finds missing would end in the library's own error page.
  const routes: AnyRoute[] = Object.values(router.routesById);
  for (const route of routes) {
    if (!route.children) route.options.notFoundComponent ??= NotFound;
  }

  router.subscribe('onRendered', focusNewPage);
  router.subscribe('onRendered', announceFirstPage);

  const startViewTransition = router.startViewTransition;
  router.startViewTransition = async (update) => {
    const isFirstPage = !router.state.resolvedLocation;
    // What its loaders ask leaves when the browser has a moment, which it has not while it draws.
    if (isFirstPage) await new Promise((resume) => setTimeout(resume));
    const isStill = isFirstPage || document.hidden || prefersStillness() || isFadeTooDear();
    return isStill ? update() : startViewTransition(update);
  };
  return router;
}

function NotFound() {
  return <NotFoundPage />;
}

const BEHIND_ALL_GUARDS = '/_authed/_onboarded/_free/';

/**
 * Asks for what the first page shows while its guards still ask whether it may. Loaders only read: they also run for
 * links that somebody merely points at. One with settings of its own waits for its turn.
 */
export function loadScreenData(router: AppRouter) {
  const { latestLocation: location, options } = router;
  const routes = new Map<string, AnyRoute>(Object.entries(router.routesById));
  for (const { loaderDeps: deps, params, routeId } of router.matchRoutes(location)) {
    const { loader } = routes.get(routeId)!.options;
    if (!routeId.startsWith(BEHIND_ALL_GUARDS) || typeof loader !== 'function') continue;
    const visit = { context: options.context, deps, location, params, preload: true } as never;
    Promise.resolve(loader(visit)).catch(() => {}); // whatever failed is asked for again, and told
  }
}

export type AppRouter = ReturnType<typeof createAppRouter>;

declare module '@tanstack/react-router' {
  interface Register {
    router: AppRouter;
  }
}
