import type { Area } from '../area';
import { router } from '../trpc';

/** What a user keeps for later. */
export const bookmarks = { procedures: router({}) } satisfies Area;
