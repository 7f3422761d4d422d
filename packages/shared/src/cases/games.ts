import type { ContentConnection, ContentRichText } from '../library/records';

/*
 * The games of the CMS, which texts show between their blocks. As everywhere, editors may leave out any field.
 */

export type GameEntry =
  | CardSelectionGame
  | DragNDropGame
  | DragNDropGameV2
  | FillInGapsGame
  | GutachtenstilGame;

export type GameTypeName = GameEntry['__typename'];

type Game = {
  id: string;
  question?: string | null;
  /** Shown once the answer is checked. */
  helpNote?: ContentRichText | null;
};

/** Tick what applies. */
export type CardSelectionGame = Game & {
  __typename: 'CardSelectionGame';
  game?: { options?: readonly GameOption[] | null } | null;
};

/** Bring into order: the options stand in the right one. */
export type DragNDropGame = Game & {
  __typename: 'DragNDropGame';
  game?: { options?: readonly GameOption[] | null; orderRequired?: boolean | null } | null;
};

export type GameOption = { id: string; label: string; correctAnswer: boolean };

/** Put each option into its category; the wrong ones belong nowhere. */
export type DragNDropGameV2 = Game & {
  __typename: 'DragNDropGameV2';
  categories?: readonly (GameCategory | null)[] | null;
  wrongOptions?: readonly (GameCategoryOption | null)[] | null;
};

export type GameCategory = {
  id?: string | null;
  title?: string | null;
  options?: readonly (GameCategoryOption | null)[] | null;
};
export type GameCategoryOption = { id?: string | null; text?: string | null };

/** Fill the gaps of a text, which stand in it as `{{Lösung; andere Lösung}}`. */
export type FillInGapsGame = Game & {
  __typename: 'FillInGapsGame';
  fillGameParagraph?: ContentRichText | null;
};

/** Write an expert opinion in its four steps. */
export type GutachtenstilGame = Game & {
  __typename: 'GutachtenstilGame';
  title?: string | null;
  facts?: ContentRichText | null;
  task?: string | null;
  solution?: ContentRichText | null;
};

const GAME_TYPE_NAMES: readonly string[] = [
  'CardSelectionGame',
  'DragNDropGame',
  'DragNDropGameV2',
  'FillInGapsGame',
  'GutachtenstilGame',
] satisfies GameTypeName[];

/** The games that a text shows, in the order of its links. One without an id could be neither shown nor solved. */
export function gamesIn(text: ContentRichText | null | undefined) {
  const isGame = (entry: ContentConnection | null): entry is GameEntry =>
    Boolean(entry?.id) && GAME_TYPE_NAMES.includes(entry?.__typename ?? '');
  return (text?.connections ?? []).filter(isGame);
}
