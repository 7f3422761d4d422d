/*
 * Clears the stored answers of the given games, each in the store that belongs to its type. The
 * caller picks the games, and nothing here checks whether they were answered wrongly.
 */
import type { GameEntry } from '@veltrana/shared/cases/games';

import { useDragDropGameStore } from '@/stores/dragDropGame.store';
import { useDragDropGameV2Store } from '@/stores/dragDropGameV2.store';
import { useFillGapsGameStore } from '@/stores/fillGapsGame.store';
import { resetGutachtenstilGame } from '@/stores/gutachtenstilGame.store';
import { useSelectionCardGameStore } from '@/stores/selectionCardGame.store';

/** The questions stand there unanswered again. How they were answered before stays recorded. */
export function resetWrongGames(games: readonly Pick<GameEntry, '__typename' | 'id'>[], testId: string) {
  for (const { __typename, id } of games) {
    // There is no default branch, so a game of another type is passed over and keeps its state.
    switch (__typename) {
      case 'CardSelectionGame':
        useSelectionCardGameStore.getState().resetGameById(id);
        break;
      case 'DragNDropGame':
        useDragDropGameStore.getState().resetGameById(id);
        break;
      case 'DragNDropGameV2':
        useDragDropGameV2Store.getState().resetGameById(id);
        break;
      case 'FillInGapsGame':
        useFillGapsGameStore.getState().resetGameById(id);
        break;
      // This state is addressed by test and game together, which is why the test id is passed in.
      case 'GutachtenstilGame':
        resetGutachtenstilGame(testId, id);
        break;
    }
  }
}
