import {
  alternativesOf,
  createFillGapsGameState,
  type FillGapsGameState,
  markAnswers,
  withAnswer,
  withEntryAt,
} from '@/lib/cases/fillGapsGame';

import { createGameStore } from './gameStore';

type Place = { gameId: string; path: string };

export const useFillGapsGameStore = createGameStore(
  'fillGapsGame',
  ({ caseId, id }: FillGapsGameState) => createFillGapsGameState(caseId, id),
  (games) => ({
    getGameState: (gameId?: string) => (gameId ? games.find(gameId) : undefined),
    initializeNewGameState(caseId: string, id: string) {
      if (!games.find(id)) games.put(id, createFillGapsGameState(caseId, id));
    },
    /** The solutions of one paragraph. */
    updateCorrectAnswer({ gameId, innerContent, path }: Place & { innerContent: readonly string[] }) {
      const game = games.find(gameId);
      if (!game) return;
      const entry = { path, correctAnswers: innerContent };
      games.put(gameId, { ...game, correctAnswers: withEntryAt(game.correctAnswers, entry) });
    },
    updateUserAnswer({ gameId, index, path, value }: Place & { index: number; value: string }) {
      const game = games.find(gameId);
      if (game) games.put(gameId, withAnswer(game, path, index, value));
    },
    /** Marks every gap, and answers whether none is wrong. */
    checkAnswers(gameId: string) {
      const checked = games.change('checkAnswers', gameId, (game) => ({
        ...game,
        answerResult: game.userAnswers.flatMap(({ answers, path }) => {
          const solutions = game.correctAnswers.find((entry) => entry.path === path)?.correctAnswers;
          if (solutions) return { path, answersResult: markAnswers(answers, solutions) };
          games.report('Correct answers not found for the answer path', 'checkAnswers', gameId);
          return [];
        }),
      }));
      return (
        checked !== undefined &&
        !checked.answerResult.some(({ answersResult }) => answersResult.includes('incorrect'))
      );
    },
    getUserAnswers(gameId: string) {
      const game = games.find(gameId);
      if (!game) games.report('Game not found', 'getUserAnswers', gameId);
      return game?.userAnswers ?? [];
    },
    autoSolveGame: (gameId: string) =>
      void games.change('autoSolveGame', gameId, (game) => ({
        ...game,
        userAnswers: game.correctAnswers.map(({ correctAnswers, path }) => ({
          path,
          answers: correctAnswers.map((solution) => alternativesOf(solution)[0]),
        })),
      })),
    updateGameState({
      caseId,
      id,
      update,
    }: {
      caseId: string;
      id: string;
      update: Partial<FillGapsGameState>;
    }) {
      games.put(id, { ...(games.find(id) ?? createFillGapsGameState(caseId, id)), ...update });
    },
    resetGameById: games.remove,
  }),
);
