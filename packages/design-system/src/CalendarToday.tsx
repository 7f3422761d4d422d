import { createContext } from 'react';

/** Today for the calendars below, such as 2026-03-01, where it is not the device's: plans keep their zone on journeys. */
export const CalendarToday = createContext<string | undefined>(undefined);
