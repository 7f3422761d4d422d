import type { GameResult } from '@veltrana/shared/cases/gameResults';
import type { GameOption } from '@veltrana/shared/cases/games';

import { type GameState, UNPLAYED } from './gameState';

export type SelectionQuestionType = 'multiPunch' | 'singlePunch';

export type SelectionCardGameState = GameState & {
  gameId: string;
  questionType: SelectionQuestionType;
  /** In the order in which they were ticked. */
  checkedAnswersIds: readonly string[];
  /** Counts how often the game was begun anew. */
  resetCounter: number;
};

export function createSelectionCardGameState(
  caseId: string,
  gameId: string,
  questionType: SelectionQuestionType,
): SelectionCardGameState {
  return { ...UNPLAYED, caseId, gameId, questionType, checkedAnswersIds: [], resetCounter: 0 };
}

export function questionTypeOf(options: readonly GameOption[]): SelectionQuestionType {
  return idsOfCorrect(options).length > 1 ? 'multiPunch' : 'singlePunch';
}

export function toggleOption(game: SelectionCardGameState, id: string): SelectionCardGameState {
  const { checkedAnswersIds: ticked, questionType } = game;
  const others = ticked.filter((tickedId) => tickedId !== id);
  if (others.length < ticked.length) return { ...game, checkedAnswersIds: others };
  return { ...game, checkedAnswersIds: questionType === 'singlePunch' ? [id] : [...ticked, id] };
}

export function isSelectionRight(
  { checkedAnswersIds }: SelectionCardGameState,
  options: readonly GameOption[],
) {
  const correct = idsOfCorrect(options);
  return checkedAnswersIds.length === correct.length && correct.every((id) => checkedAnswersIds.includes(id));
}

export function selectionResult(game: SelectionCardGameState, options: readonly GameOption[]): GameResult {
  return {
    gameType: 'SelectionCardGame',
    correct: isSelectionRight(game, options),
    correctAnswers: idsOfCorrect(options),
    originalOptions: [...options],
    userAnswers: [...game.checkedAnswersIds],
  };
}

export type ChoiceResult = 'right' | 'wrong' | 'missed';

/** What an option's row says once the answer is checked; nothing where nothing was to be done. */
export function choiceResultOf(isTicked: boolean, isCorrect: boolean): ChoiceResult | undefined {
  if (isTicked) return isCorrect ? 'right' : 'wrong';
  return isCorrect ? 'missed' : undefined;
}

export function idsOfCorrect(options: readonly GameOption[]) {
  return options.flatMap(({ correctAnswer, id }) => (correctAnswer ? id : []));
}
