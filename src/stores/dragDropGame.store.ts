import {
  createDragDropGameState,
  type DragDropGameState,
  type IndexedOption,
} from '@/lib/cases/dragDropGame';
import { shuffle } from '@/utils/shuffle';

import { createGameStore } from './gameStore';

export const useDragDropGameStore = createGameStore(
  'dragDropGame',
  ({ caseId, gameId, originalOptionsItems }: DragDropGameState) =>
    createDragDropGameState(caseId, gameId, shuffle(originalOptionsItems)),
  (games) => ({
    getGameState: (caseId: string, gameData: { options: readonly IndexedOption[] }, gameId: string) =>
      games.find(gameId) ?? games.put(gameId, createDragDropGameState(caseId, gameId, gameData.options)),
    reorderItems: (gameId: string, itemSourceIndex: number, newPositionIndex: number) =>
      void games.change('reorderItems', gameId, (game) => {
        const moved = game.optionsItems[itemSourceIndex];
        if (!moved) {
          games.report('Reordered item not found', 'reorderItems', gameId);
          return game;
        }
        const others = game.optionsItems.toSpliced(itemSourceIndex, 1);
        return { ...game, optionsItems: others.toSpliced(newPositionIndex, 0, moved) };
      }),
    autoSolveGame: (gameId: string) =>
      void games.change('autoSolveGame', gameId, (game) => ({
        ...game,
        optionsItems: game.optionsItems.toSorted((a, b) => a.originalIndex - b.originalIndex),
      })),
    updateGameState: (gameId: string, update: Partial<DragDropGameState>) =>
      void games.put(gameId, { ...games.getExisting(gameId), ...update }),
    resetGameById: games.remove,
  }),
);
