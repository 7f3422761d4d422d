import type { AnyRouter } from '@tanstack/react-router';

/** Fetches the code of the screens that an address names, without deciding whether they may show. */
export async function loadScreenCode(router: AnyRouter, location = router.latestLocation) {
  const screens = router.matchRoutes(location);
  await Promise.all(screens.map(async ({ routeId }) => router.loadRouteChunk(router.routesById[routeId])));
}
