import { z } from 'zod';

/** An answer as its author sends it. */
export const writtenAnswerSchema = z.object({ text: z.string() });
/** It names every field: an edit leaves the others as they were. */
export type WrittenAnswer = Required<z.output<typeof writtenAnswerSchema>>;
