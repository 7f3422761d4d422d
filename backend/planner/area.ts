import type { Area } from '../area';
import { router, userProcedure } from '../trpc';

export const lernplaner = {
  procedures: router({
    /** The whole planner of a user who has not set it up yet: nothing planned, no study days. */
    getAll: userProcedure.query(() => ({
      lernziele: [],
      lernpakete: [],
      aufgaben: [],
      einstellungen: {
        configured: false,
        timeZone: 'Europe/Berlin',
        learnDays: [] as number[],
        minutesPerWeekday: {} as Record<string, number>,
        dayOverrides: {} as Record<string, number>,
        freeRanges: [] as { id: string; from: string; to: string; reason: string }[],
      },
    })),
  }),
} satisfies Area;
