import { z } from 'zod';

/** The id of anything that the backend keeps. */
export const idSchema = z.guid();
