import type { Area } from '../area';
import { router } from '../trpc';

/** The labels that flashcards and sets may carry. */
export const tags = { procedures: router({}) } satisfies Area;
