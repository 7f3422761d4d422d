import type { GameEntry, GameTypeName } from '@veltrana/shared/cases/games';
import { type ComponentType, useMemo } from 'react';

import { ErrorBoundary } from '@/components/errors/ErrorBoundary';
import { keepReferencesTogether } from '@/lib/content/statuteReferences';

import { DragDropGameV2View } from './DragDropGameV2View';
import { DragDropGameView } from './DragDropGameView';
import { FillGapsGameView } from './FillGapsGameView';
import { GutachtenstilGameView } from './GutachtenstilGameView';
import type { GameViewProps } from './kit/gameContext';
import { SelectionCardGameView } from './SelectionCardGameView';

type GameViews = {
  [Type in GameTypeName]?: ComponentType<GameViewProps & Extract<GameEntry, { __typename: Type }>>;
};

/** How each kind of game of the CMS is played. Texts leave out what stands not here. */
export const GAME_VIEWS: GameViews = {
  CardSelectionGame: SelectionCardGameView,
  DragNDropGame: DragDropGameView,
  DragNDropGameV2: DragDropGameV2View,
  FillInGapsGame: FillGapsGameView,
  GutachtenstilGame: GutachtenstilGameView,
};

type GameProps = Omit<GameViewProps, 'id'> & { game: GameEntry };

/** A game, whoever shows it. */
export function Game({ game, ...context }: GameProps) {
  const View = GAME_VIEWS[game.__typename] as ComponentType<GameEntry & GameViewProps> | undefined;
  const readable = useMemo(() => keepReferencesTogether(game), [game]);
  return View && <View {...readable} {...context} />;
}

type EmbeddedGameProps = Omit<GameProps, 'contentPieceType'>;

/** A game in its text or test. One that fails leaves what stands around it alone. */
export function EmbeddedGame(context: EmbeddedGameProps) {
  return (
    <ErrorBoundary name="game" onError={context.onUnplayable}>
      <Game
        {...context}
        contentPieceType={context.variant === 'recent-ruling-case' ? 'recentRulingCase' : 'case'}
      />
    </ErrorBoundary>
  );
}
