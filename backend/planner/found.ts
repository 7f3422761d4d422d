import { refusal } from '../clientErrors';

/** What an id stands for, in the user's own plan: those of others are as unknown as those of nobody. */
export function found<Item extends { id: string }>(items: readonly Item[], id: string): Item {
  const item = items.find((candidate) => candidate.id === id);
  if (!item) throw refusal('not-found');
  return item;
}
