const WEEK = [35, 95, 0, 140, 70, 0, 115];

/** How long the sample student learned on a day. She rests on two of seven, and has only just begun with today. */
export function sampleMinutes(daysAgo: number) {
  return daysAgo === 0 ? 5 : (WEEK[daysAgo % WEEK.length] ?? 0);
}
