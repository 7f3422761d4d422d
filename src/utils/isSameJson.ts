/** Of two values that JSON knows. */
export function isSameJson(a: unknown, b: unknown) {
  return Object.is(a, b) || (typeof a === 'object' && JSON.stringify(a) === JSON.stringify(b));
}
