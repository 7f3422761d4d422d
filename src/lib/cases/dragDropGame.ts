import type { GameResult } from '@veltrana/shared/cases/gameResults';
import type { DragNDropGame, GameOption } from '@veltrana/shared/cases/games';

import { shuffle } from '@/utils/shuffle';

import { readGameOptions } from './gameOptions';
import { type GameState, UNPLAYED } from './gameState';

/** An option with its place in the right order. */
export type IndexedOption = GameOption & { originalIndex: number };

export type DragDropGameState = GameState & {
  gameId: string;
  /** As somebody has arranged them. */
  optionsItems: readonly IndexedOption[];
  /** As they were when the game began. */
  originalOptionsItems: readonly IndexedOption[];
};

export function createDragDropGameState(
  caseId: string,
  gameId: string,
  options: readonly IndexedOption[],
): DragDropGameState {
  return { ...UNPLAYED, caseId, gameId, optionsItems: options, originalOptionsItems: options };
}

/** Why a record can't be played, if it can't. */
export function validateDragDropGame({ game }: Pick<DragNDropGame, 'game'>) {
  if (!game) return 'game is missing';
  if (!game.orderRequired) return 'orderRequired is not set';
  const options = readGameOptions(game);
  if (options.length === 0) return 'options are missing';
  if (options.some(({ correctAnswer }) => !correctAnswer)) return 'an option has no correctAnswer';
  return undefined;
}

/** The options in random order, each with its place in the right one. */
export function indexOptions(options: readonly GameOption[]): IndexedOption[] {
  return shuffle(
    options.map((option, index) => ({ ...option, originalIndex: option.correctAnswer ? index : -1 })),
  );
}

export function isOrderRight(options: readonly IndexedOption[]) {
  return options.every(({ originalIndex }, index) => originalIndex === index);
}

export function orderingResult({ optionsItems }: DragDropGameState) {
  return {
    gameType: 'DragDropGame' as const,
    gameStatus: isOrderRight(optionsItems) ? ('win' as const) : ('lose' as const),
    userAnswers: [...optionsItems],
    correctAnswers: optionsItems.filter(({ correctAnswer }) => correctAnswer),
  } satisfies GameResult;
}
