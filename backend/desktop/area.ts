import type { Area } from '../area';
import { serveFile } from '../staticFiles';

const FEED = '/desktop-updates/';

export const desktop = {
  routes: {
    'GET /api/desktop/version': (_request, { switches }) =>
      Response.json({ requiredVersion: switches.requiredDesktopVersion }),

    /** The update feed of packed programs under development: whatever `npm run package` has put into its folder. */
    [`GET ${FEED}*`]: async (request, { settings }) => {
      const path = decodeURIComponent(new URL(request.url).pathname.slice(FEED.length));
      return (await serveFile(request, settings.updatesFolder, path)) ?? new Response(null, { status: 404 });
    },
  },
} satisfies Area;
