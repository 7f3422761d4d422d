import { onResetCaseGames } from '@/lib/cases/resetCaseGames';
import { reportError } from '@/lib/logger';

import { createUserStore } from './userStore';

type Games<Game> = Readonly<Record<string, Game>>; // by their ids

/** How the verbs of a store reach its games. */
type GameAccess<Game> = {
  find: (gameId: string) => Game | undefined;
  /** Throws where there is none: whoever calls has it on the screen. */
  getExisting: (gameId: string) => Game;
  put: (gameId: string, game: Game) => Game;
  remove: (gameId: string) => void;
  /** Changes nothing and reports a game that isn't there, by the name of the verb. */
  change: (verb: string, gameId: string, change: (game: Game) => Game) => Game | undefined;
  report: (message: string, verb: string, gameId: string) => void;
};

type Resets = { resetGamesForCase: (caseId: string) => void };

/**
 * The states of all games of one kind, in memory. They outlive the screen, so that whoever comes back finds a game as
 * they left it; with the case, ruling or unit test around them they begin anew.
 */
export function createGameStore<Game extends { caseId: string }, Verbs extends object>(
  kind: string,
  renew: (game: Game) => Game,
  verbsOn: (games: GameAccess<Game>) => Verbs,
) {
  const store = createUserStore<{ games: Games<Game> } & Resets & Verbs>((set, get) => {
    const setGames = (games: Games<Game>) => set((state) => ({ ...state, games }));
    const access: GameAccess<Game> = {
      find: (gameId) => get().games[gameId],
      getExisting(gameId) {
        const game = get().games[gameId];
        if (!game) throw new Error('Game not found');
        return game;
      },
      put(gameId, game) {
        setGames({ ...get().games, [gameId]: game });
        return game;
      },
      remove(gameId) {
        const { [gameId]: _, ...others } = get().games;
        setGames(others);
      },
      change(verb, gameId, change) {
        const game = get().games[gameId];
        if (game) return access.put(gameId, change(game));
        access.report('Game not found', verb, gameId);
        return undefined;
      },
      report: (message, verb, gameId) =>
        void reportError(new Error(message), { operation: `${kind}.${verb}`, contentId: gameId }),
    };

    return {
      games: {},
      resetGamesForCase(caseId) {
        const renewed = Object.entries(get().games).map(([gameId, game]) => [
          gameId,
          game.caseId === caseId ? renew(game) : game,
        ]);
        setGames(Object.fromEntries(renewed) as Games<Game>);
      },
      ...verbsOn(access),
    };
  });

  onResetCaseGames((caseId) => store.getState().resetGamesForCase(caseId));
  return store;
}
