/** Computes anew only when something else is given than the last time, whichever component asks, and however often. */
export function onceFor<Given extends unknown[], Result>(compute: (...given: Given) => Result) {
  let last: { given: Given; result: Result } | undefined;
  return (...given: Given): Result => {
    const isKnown = last && given.every((value, index) => value === last?.given[index]);
    if (!last || !isKnown) last = { given, result: compute(...given) };
    return last.result;
  };
}
