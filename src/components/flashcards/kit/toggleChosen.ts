type Chosen = { id: string; name: string };

/** Tells of every difference between what was chosen and the new choice: first what went, then what came. */
export function toggleChosen<Item extends Chosen>(
  chosen: readonly Chosen[],
  ids: readonly string[],
  loaded: readonly Item[],
  toggle: (item: Chosen) => void,
) {
  const removed = chosen.filter(({ id }) => !ids.includes(id));
  const added = loaded.filter(({ id }) => ids.includes(id) && !chosen.some((item) => item.id === id));
  for (const { id, name } of [...removed, ...added]) toggle({ id, name });
}
