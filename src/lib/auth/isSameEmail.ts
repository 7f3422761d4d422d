/** Capitals make no other address. */
export function isSameEmail(one: string, other: string) {
  return one.toLowerCase() === other.toLowerCase();
}
