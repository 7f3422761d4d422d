import { z } from 'zod';

import type { FlashcardContent } from './content';

// What the AI is asked for, and what it answers.

export const AI_FLASHCARD_INPUT_MIN_LENGTH = 25;
export const AI_FLASHCARD_INPUT_MAX_LENGTH = 100_000;

export const aiFlashcardGenerationInputSchema = z.object({
  content: z
    .string()
    .min(
      AI_FLASHCARD_INPUT_MIN_LENGTH,
      `Der Text sollte mindestens ${AI_FLASHCARD_INPUT_MIN_LENGTH} Zeichen lang sein`,
    )
    .max(
      AI_FLASHCARD_INPUT_MAX_LENGTH,
      `Der Text sollte maximal ${AI_FLASHCARD_INPUT_MAX_LENGTH} Zeichen lang sein`,
    ),
  /** A bound, no aim; null leaves the number to the AI. */
  maximumAmountOfCards: z.number().min(1, 'Es sollte mindestens 1 Karte sein').nullable(),
});
export type AiFlashcardGenerationInput = z.output<typeof aiFlashcardGenerationInputSchema>;

export type GeneratedFlashcard = {
  tempId: string; // names it until it is saved
  content: FlashcardContent;
  model: { name: string; provider: string };
};
