import type { CardSelectionGame, DragNDropGame, GameOption } from '@veltrana/shared/cases/games';

/** The CMS keeps options as free JSON. An editor's half-finished option may lack anything. One without an id could not be told from the others. */
export function readGameOptions(game: CardSelectionGame['game'] | DragNDropGame['game']): GameOption[] {
  const options: unknown = game?.options;
  if (!Array.isArray(options)) return [];
  return (options as (Partial<GameOption> | null)[]).flatMap((option) =>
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
