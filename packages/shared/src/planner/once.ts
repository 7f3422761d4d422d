/** Computes something once for each record. Records are replaced and never changed, so the result stays true. */
export function oncePer<Source extends object, Result>(compute: (source: Source) => Result) {
  const results = new WeakMap<Source, Result>();
  return (source: Source): Result => {
    let result = results.get(source);
    if (result === undefined) {
      result = compute(source);
      results.set(source, result);
    }
    return result;
  };
}

export function groupBy<Item, Key>(items: readonly Item[], keyOf: (item: Item) => Key): Map<Key, Item[]> {
  const groups = new Map<Key, Item[]>();
  for (const item of items) {
    const key = keyOf(item);
    const group = groups.get(key);
    if (group) group.push(item);
    else groups.set(key, [item]);
  }
  return groups;
}
