import type { Area } from '../area';
import { router } from '../trpc';

/** Fills the personal space of a developer's account. */
export const collectionsDev = { procedures: router({}) } satisfies Area;
