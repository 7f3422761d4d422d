import type { GameEntry, GameTypeName } from '@veltrana/shared/cases/games';
import type { ComponentType } from 'react';

import { ErrorBoundary } from '@/components/errors/ErrorBoundary';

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

type EmbeddedGameProps = Omit<GameViewProps, 'contentPieceType' | 'id'> & { game: GameEntry };

/** A game in its text or test. One that fails leaves what stands around it alone. */
export function EmbeddedGame({ game, ...context }: EmbeddedGameProps) {
  const View = GAME_VIEWS[game.__typename] as ComponentType<GameEntry & GameViewProps> | undefined;
  if (!View) return null;
  return (
    <ErrorBoundary name="game" onError={context.onUnplayable}>
      <View
        {...game}
        {...context}
        contentPieceType={context.variant === 'recent-ruling-case' ? 'recentRulingCase' : 'case'}
      />
    </ErrorBoundary>
  );
}
