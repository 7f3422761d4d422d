import type { Area } from '../area';
import { router } from '../trpc';

/** Makes flashcards from a text. */
export const ai = { procedures: router({}) } satisfies Area;
