import type { Area } from '../area';
import { router } from '../trpc';

/** Answers questions about a content. */
export const contentChat = { procedures: router({}) } satisfies Area;
