import { z } from 'zod';

/** An answer as its author sends it. */
export const writtenAnswerSchema = z.object({ text: z.string() });
/** Whole, as an edit would keep what it leaves out. */
export type WrittenAnswer = Required<z.output<typeof writtenAnswerSchema>>;
