import type { LernplanerData } from '@veltrana/shared/planner/records';

import type { Area } from '../area';
import { router, userProcedure } from '../trpc';

export const lernplaner = {
  procedures: router({
    /** The whole planner of a user who has not set it up yet: nothing planned, no study days. */
    getAll: userProcedure.query((): LernplanerData => ({
      lernziele: [],
      lernpakete: [],
      aufgaben: [],
      einstellungen: {
        configured: false,
        timeZone: 'Europe/Berlin',
        learnDays: [],
        minutesPerWeekday: {},
        dayOverrides: {},
        freeRanges: [],
      },
    })),
  }),
} satisfies Area;
