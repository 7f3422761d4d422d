import type { Area } from '../area';
import { router } from '../trpc';

/** Live events and who comes. */
export const webinar = { procedures: router({}) } satisfies Area;
