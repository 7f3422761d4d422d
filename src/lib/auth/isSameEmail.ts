/** Capitals and blanks around it make no other address. */
export function isSameEmail(one: string, other: string) {
  return one.trim().toLowerCase() === other.trim().toLowerCase();
}
