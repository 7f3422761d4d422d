import type { CategorisationItem, FilledCategory, GameResult } from '@veltrana/shared/cases/gameResults';
import type { DragNDropGameV2, GameCategory, GameCategoryOption } from '@veltrana/shared/cases/games';

import { shuffle } from '@/utils/shuffle';

import { type GameState, UNPLAYED } from './gameState';

/** By the options' ids. */
type Items = Readonly<Record<string, CategorisationItem>>;

export type DragDropGameV2State = GameState & {
  gameId: string;
  /** As the CMS has them, for beginning anew. */
  categories: readonly GameCategory[];
  wrongOptions: readonly GameCategoryOption[];
  filledCategories: Readonly<Record<string, FilledCategory>>;
  /** What is not sorted yet. */
  optionsItems: Items;
  originalOptionsItems: Items;
};

export type CategorisationRecord = Pick<DragNDropGameV2, 'categories' | 'wrongOptions'>;

/** The place of what is not sorted, among the ids of the categories. */
export const POOL_ID = 'options';
const DISTRACTOR = 'wrong';

/** Everything waits unsorted, in random order. */
export function createDragDropGameV2State(
  caseId: string,
  gameId: string,
  record: CategorisationRecord,
): DragDropGameV2State {
  const categories = withoutGaps(record.categories);
  const items = readItems(record);

  return {
    ...UNPLAYED,
    caseId,
    gameId,
    categories,
    wrongOptions: withoutGaps(record.wrongOptions),
    filledCategories: Object.fromEntries(
      categories.flatMap((category) => (category.id ? [[category.id, { category, options: {} }]] : [])),
    ),
    optionsItems: byId(shuffle(Object.values(byId(items)))),
    originalOptionsItems: byId(items),
  };
}

/** Every option of the game, with where it belongs. */
export function readItems({ categories, wrongOptions }: CategorisationRecord) {
  return [
    ...withoutGaps(categories).flatMap(({ id, options }) => (id ? itemsOf(options, id) : [])),
    ...itemsOf(wrongOptions, DISTRACTOR),
  ];
}

function itemsOf(options: GameCategory['options'], categoryId: string): CategorisationItem[] {
  return withoutGaps(options).flatMap((option) => (option.id ? { option, categoryId, isCorrect: null } : []));
}

function byId(items: readonly CategorisationItem[]): Items {
  return Object.fromEntries(items.map((item) => [item.option.id, item]));
}

/** A damaged record may hold anything in place of a list. */
function withoutGaps<Entry>(entries: readonly (Entry | null)[] | null | undefined) {
  return Array.isArray(entries) ? (entries as (Entry | null)[]).filter((entry) => entry !== null) : [];
}

/** Where an option lies: in a category, or in the pool. */
export function placeOf({ filledCategories, optionsItems }: DragDropGameV2State, optionId: string) {
  const filled = Object.entries(filledCategories).find(([, { options }]) => optionId in options);
  return filled?.[0] ?? (optionId in optionsItems ? POOL_ID : undefined);
}

/** The option comes last in its new place. */
export function moveOption(game: DragDropGameV2State, optionId: string, to: string): DragDropGameV2State {
  const from = placeOf(game, optionId);
  const item = game.originalOptionsItems[optionId];
  if (!item || !from || from === to) return game;

  const { [optionId]: _, ...pool } = game.optionsItems;
  const filledCategories = Object.entries(game.filledCategories).map(([id, { category, options }]) => {
    const { [optionId]: __, ...others } = options;
    return [id, { category, options: id === to ? { ...others, [optionId]: item } : others }];
  });
  return {
    ...game,
    optionsItems: to === POOL_ID ? { ...pool, [optionId]: item } : pool,
    filledCategories: Object.fromEntries(filledCategories) as DragDropGameV2State['filledCategories'],
  };
}

/** Every option with whether it lies where it belongs; distractors belong into the pool. */
export function markOptions(game: DragDropGameV2State) {
  const mark = (options: Items, place: string): Items =>
    byId(Object.values(options).map((item) => ({ ...item, isCorrect: item.categoryId === place })));
  const marked = {
    ...game,
    optionsItems: mark(game.optionsItems, DISTRACTOR),
    filledCategories: Object.fromEntries(
      Object.entries(game.filledCategories).map(([id, { category, options }]) => [
        id,
        { category, options: mark(options, id) },
      ]),
    ),
  };
  const areas = [
    marked.optionsItems,
    ...Object.values(marked.filledCategories).map(({ options }) => options),
  ];
  const isRight = areas.every((options) => Object.values(options).every(({ isCorrect }) => isCorrect));
  return { marked, isRight };
}

export function categorisationResult(game: DragDropGameV2State): GameResult {
  return {
    gameType: 'DragDropGameV2',
    correct: markOptions(game).isRight,
    answers: {
      filledCategories: Object.values(game.filledCategories),
      undraggedOptions: Object.values(game.optionsItems),
    },
  };
}
