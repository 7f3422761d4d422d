/** The midnight before a moment, or the one so many days earlier. */
export function startOfDay(date: Date, daysEarlier = 0) {
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() - daysEarlier);
}
