/**
 * When the learning day ends: whoever still learns at one in the morning has not begun with tomorrow. Cards are due
 * today when they are due until then.
 */
export function getNextDayBoundary(now: Date) {
  const boundary = new Date(now);
  boundary.setHours(4, 0, 0, 0);
  // By the calendar, not by 24 hours: the clocks may change in between.
  if (now > boundary) boundary.setDate(boundary.getDate() + 1);
  return boundary;
}
