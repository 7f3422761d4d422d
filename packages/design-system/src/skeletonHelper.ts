/** Keys for a row of placeholders: `skeleton-1` to `skeleton-n`. */
export function skeletonKeys(count: number) {
  return Array.from({ length: count }, (_, index) => `skeleton-${index + 1}`);
}
