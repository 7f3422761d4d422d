/** Badges have room for one digit. */
export function formatBadgeCount(count: number) {
  return count > 9 ? '9+' : String(count);
}
