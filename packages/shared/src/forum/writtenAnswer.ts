import { z } from 'zod';

/** An answer as its author sends it. */
export const writtenAnswerSchema = z.object({ text: z.string() });
export type WrittenAnswer = z.output<typeof writtenAnswerSchema>;
