import type { GameOption } from '@veltrana/shared/cases/games';

import {
  createSelectionCardGameState,
  idsOfCorrect,
  type SelectionCardGameState,
  type SelectionQuestionType,
  toggleOption,
} from '@/lib/cases/selectionCardGame';

import { createGameStore } from './gameStore';

export const useSelectionCardGameStore = createGameStore(
  'selectionCardGame',
  ({ caseId, gameId, questionType }: SelectionCardGameState) =>
    createSelectionCardGameState(caseId, gameId, questionType),
  (games) => ({
    /** An editor may have turned the game into one of the other type meanwhile: then no tick holds. */
    getGameState: (caseId: string, gameId: string, questionType: SelectionQuestionType) => {
      const game = games.find(gameId);
      if (game?.questionType === questionType) return game;
      return games.put(
        gameId,
        game
          ? { ...game, questionType, checkedAnswersIds: [] }
          : createSelectionCardGameState(caseId, gameId, questionType),
      );
    },
    toggleAnswer: (answerId: string, gameId: string) =>
      void games.put(gameId, toggleOption(games.getExisting(gameId), answerId)),
    autoSolveGame: (gameId: string, options: readonly GameOption[]) =>
      void games.change('autoSolveGame', gameId, (game) => ({
        ...game,
        checkedAnswersIds: idsOfCorrect(options),
      })),
    updateGameState: (gameId: string, update: Partial<SelectionCardGameState>) =>
      void games.put(gameId, { ...games.getExisting(gameId), ...update }),
    resetGameById: games.remove,
  }),
);
