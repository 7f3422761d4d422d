import type { Area } from '../area';
import { router } from '../trpc';

/** How far a user is with each case, and what they wrote. */
export const casesProgress = { procedures: router({}) } satisfies Area;

/** How the games in cases, rulings and learning paths were played. */
export const gamesProgress = { procedures: router({}) } satisfies Area;

/** How far a user is with each ruling. */
export const recentRulingCaseProgress = { procedures: router({}) } satisfies Area;
