import type { Area } from '../area';
import { router } from '../trpc';

/** What users say below contents. */
export const comments = { procedures: router({}) } satisfies Area;
