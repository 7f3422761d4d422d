import type { Area } from '../area';
import { router } from '../trpc';

/** How far a user is with each learning path. */
export const learningPath = { procedures: router({}) } satisfies Area;
