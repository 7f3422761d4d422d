/**
 * What an earlier answer already held stays the same object, so that only what changed is drawn anew. The query
 * library's own comparison takes every date for another one, and with it all that holds a date.
 */
export function keepUnchanged(before: unknown, after: unknown): unknown {
  if (before instanceof Date && after instanceof Date) return +before === +after ? before : after;
  const areLists = Array.isArray(before) && Array.isArray(after);
  if (before === after || !(areLists || (isPlainObject(before) && isPlainObject(after)))) return after;

  const [earlier, later] = [before, after] as Record<string, unknown>[];
  const kept = (areLists ? [] : {}) as Record<string, unknown>;
  const keys = Object.keys(later!);
  let isUnchanged = Object.keys(earlier!).length === keys.length;
  for (const key of keys) {
    kept[key] = keepUnchanged(earlier![key], later![key]);
    isUnchanged &&= key in earlier! && kept[key] === earlier![key];
  }
  return isUnchanged ? before : kept;
}

/** Not what a class or a library made, which may hold more than its fields tell. */
export function isPlainObject(value: unknown): value is object {
  return typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;
}
