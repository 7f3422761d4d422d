import type { CardSelectionGame, DragNDropGame, GameOption } from '@veltrana/shared/cases/games';

/** An editor's half-finished option may lack anything. One without an id could not be told from the others. */
export function readGameOptions(game: CardSelectionGame['game'] | DragNDropGame['game']): GameOption[] {
  const options: readonly (Partial<GameOption> | null)[] = game?.options ?? [];
  return options.flatMap((option) =>
    option?.id
      ? {
          ...option,
          id: option.id,
          label: option.label ?? '',
          correctAnswer: Boolean(option.correctAnswer),
        }
      : [],
  );
}
