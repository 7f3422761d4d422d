import type { Area } from '../area';
import { router } from '../trpc';

/** Comments on a submitted solution. */
export const llmFeedback = { procedures: router({}) } satisfies Area;
