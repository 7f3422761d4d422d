import type { Area } from '../area';
import { router } from '../trpc';

/** What the platform offers to students in their first semester. */
export const erstiPackage = { procedures: router({}) } satisfies Area;
