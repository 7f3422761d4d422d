import type { Area } from '../area';
import { router } from '../trpc';

/** Assesses an expert opinion step by step. */
export const gutachtenstil = { procedures: router({}) } satisfies Area;
