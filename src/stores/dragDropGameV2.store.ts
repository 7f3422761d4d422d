import {
  type CategorisationRecord,
  createDragDropGameV2State,
  type DragDropGameV2State,
  markOptions,
  moveOption,
  placeOf,
  POOL_ID,
} from '@/lib/cases/dragDropGameV2';

import { createGameStore } from './gameStore';

const renew = (game: DragDropGameV2State) => createDragDropGameV2State(game.caseId, game.gameId, game);

export const useDragDropGameV2Store = createGameStore('dragDropGameV2', renew, (games) => ({
  getGameState: (caseId: string, gameData: CategorisationRecord, gameId: string) =>
    games.find(gameId) ?? games.put(gameId, createDragDropGameV2State(caseId, gameId, gameData)),
  moveItem: (gameId: string, optionId: string, to: 'category' | 'options', toId: string) =>
    void games.change('moveItem', gameId, (game) => {
      const isMissing = placeOf(game, optionId) === undefined;
      if (isMissing || (to === 'category' && !(toId in game.filledCategories))) {
        games.report(isMissing ? 'Option not found' : 'Category not found', 'moveItem', gameId);
        return game;
      }
      return moveOption(game, optionId, to === 'options' ? POOL_ID : toId);
    }),
  /** Answers whether everything lies where it belongs. */
  validateGameAnswers(gameId: string) {
    const checked = games.change('validateGameAnswers', gameId, (game) => {
      const { isRight, marked } = markOptions(game);
      return {
        ...marked,
        gameStatus: isRight ? 'win' : 'lose',
        resultMessage: isRight ? 'Richtig eingeordnet' : 'Falsch eingeordnet',
      };
    });
    return checked?.gameStatus === 'win';
  },
  autoSolveGame: (gameId: string) =>
    void games.change('autoSolveGame', gameId, (game) =>
      Object.entries(game.optionsItems).reduce(
        (solved, [optionId, { categoryId }]) =>
          categoryId in game.filledCategories ? moveOption(solved, optionId, categoryId) : solved,
        game,
      ),
    ),
  updateGameState: (gameId: string, update: Partial<DragDropGameV2State>) =>
    void games.change('updateGameState', gameId, (game) => ({ ...game, ...update })),
  resetGameById(gameId: string) {
    const game = games.find(gameId);
    if (game) games.put(gameId, renew(game));
  },
}));
