import type { Area } from '../area';

export const desktop = {
  routes: {
    'GET /api/desktop/version': (_request, { switches }) =>
      Response.json({ requiredVersion: switches.requiredDesktopVersion }),
  },
} satisfies Area;
