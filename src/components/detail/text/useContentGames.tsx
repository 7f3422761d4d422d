import type { GameEntry } from '@veltrana/shared/cases/games';
import type { ContentRichText } from '@veltrana/shared/library/records';
import { type ReactNode, useMemo } from 'react';

import { EmbeddedGame, GAME_VIEWS } from '@/components/games/EmbeddedGame';

import type { DetailContentVariant } from '../second-column/tabs';

type ContentGamesRequest = {
  connections: ContentRichText['connections'];
  /** Those of the text, in its order. */
  flowGames: readonly { id: string }[];
  contentId: string;
  variant: DetailContentVariant;
  leftOutGameTypes: readonly string[];
  /** Takes the id of a game that the text waits for no more: it is checked, or turns out to be broken. */
  onPassed?: (gameId: string) => void;
};

/** The games that a text links, ready to be played, by their ids. Articles have none. */
export function useContentGames({
  connections,
  flowGames,
  contentId,
  variant,
  leftOutGameTypes,
  onPassed,
}: ContentGamesRequest): ReadonlyMap<string, ReactNode> {
  return useMemo(() => {
    if (variant === 'dictionary') return new Map();

    const games = (connections ?? []).filter(
      (entry): entry is GameEntry =>
        Boolean(entry?.id) &&
        entry!.__typename in GAME_VIEWS &&
        !leftOutGameTypes.includes(entry!.__typename),
    );
    return new Map(
      games.map((game) => {
        const position = flowGames.findIndex(({ id }) => id === game.id);
        const passOver = () => onPassed?.(game.id);
        const place = { position, recentRulingCaseId: contentId, totalGamesCount: flowGames.length };
        return [
          game.id,
          <EmbeddedGame
            key={game.id}
            game={game}
            caseId={contentId}
            variant={variant}
            onChecked={passOver}
            onUnplayable={passOver}
            recentRulingCaseTest={variant === 'recent-ruling-case' && position >= 0 ? place : undefined}
          />,
        ];
      }),
    );
  }, [connections, contentId, flowGames, leftOutGameTypes, onPassed, variant]);
}
