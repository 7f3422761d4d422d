import { z } from 'zod';

import type { GameCategory, GameCategoryOption } from './games';

/** The ratings of an expert opinion, best first. */
export const GUTACHTENSTIL_RATINGS = ['perfect', 'good', 'satisfactory', 'poor'] as const;

/** An option of a categorisation, with the category where it belongs. */
export type CategorisationItem = {
  option: GameCategoryOption;
  /** `wrong`: it belongs nowhere. */
  categoryId: string;
  /** Null until the answer is checked. */
  isCorrect: boolean | null;
};

/** A category with what somebody placed in it, by the options' ids and in the order of placing. */
export type FilledCategory = { category: GameCategory; options: Record<string, CategorisationItem> };

// Options may carry more, such as their place in the right order.
const gameOptionSchema = z.looseObject({ id: z.string(), label: z.string(), correctAnswer: z.boolean() });

/** How somebody played a game. */
export const gameResultSchema = z.discriminatedUnion('gameType', [
  z.object({
    gameType: z.literal('SelectionCardGame'),
    correct: z.boolean(),
    correctAnswers: z.array(z.string()),
    originalOptions: z.array(gameOptionSchema),
    userAnswers: z.array(z.string()),
  }),
  z.object({
    gameType: z.literal('DragDropGame'),
    correctAnswers: z.array(gameOptionSchema),
    userAnswers: z.array(gameOptionSchema),
    gameStatus: z.enum(['win', 'lose', 'lose-wrong-order', 'inprogress']),
  }),
  z.object({
    gameType: z.literal('DragDropGameV2'),
    answers: z.object({
      filledCategories: z.array(z.custom<FilledCategory>()),
      undraggedOptions: z.array(z.custom<CategorisationItem>()),
    }),
    correct: z.boolean(),
  }),
  z.object({
    gameType: z.literal('FillGapsGame'),
    correct: z.boolean(),
    correctAnswers: z.array(z.string()),
    userAnswers: z.array(z.string()),
  }),
  z.object({
    gameType: z.literal('GutachtenstilGame'),
    evaluationId: z.uuid(),
    rating: z.enum(GUTACHTENSTIL_RATINGS).nullable(),
    status: z.enum(['feedback', 'not_assessable']),
  }),
]);
export type GameResult = z.infer<typeof gameResultSchema>;

/** These names are not those of the games in the CMS. @public */
export type GameType = GameResult['gameType'];
