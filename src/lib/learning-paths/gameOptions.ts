import type { GameOption } from '@veltrana/shared/cases/games';
import { generateUuid } from '@veltrana/utils/uuid.utils';

/** The options of a game as the CMS keeps them. What else it keeps there stays as it is. */
export type GameOptionsValue = {
  options?: readonly GameOption[] | null;
  /** Only for games that are put into order. */
  orderRequired?: boolean;
};

export const SHORTEST_LABEL = 2;

/** A field that was never filled in has no value. */
export function readGameOptionsValue(stored: unknown): GameOptionsValue | null {
  return typeof stored === 'object' && stored !== null ? stored : null;
}

export function optionsOf({ options }: GameOptionsValue): readonly GameOption[] {
  return Array.isArray(options) ? (options as (GameOption | null)[]).filter((option) => option !== null) : [];
}

export function withNewOption(
  value: GameOptionsValue,
  { label, correctAnswer }: Omit<GameOption, 'id'>,
): GameOptionsValue {
  return { ...value, options: [...optionsOf(value), { correctAnswer, id: generateUuid(), label }] };
}

export function withoutOption(value: GameOptionsValue, id: string): GameOptionsValue {
  return { ...value, options: optionsOf(value).filter((option) => option.id !== id) };
}

export function withMovedOption(value: GameOptionsValue, from: number, to: number): GameOptionsValue {
  const options = [...optionsOf(value)];
  options.splice(to, 0, ...options.splice(from, 1));
  return { ...value, options };
}
