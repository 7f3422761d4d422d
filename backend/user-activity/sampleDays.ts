const WEEKS = 6;
const MINUTES = [35, 95, 0, 140, 70, 0, 115];

/** When the sample student learned, today first. She rests on two of seven days, and has only just begun with today. */
export const SAMPLE_DAYS = Array.from({ length: 7 * WEEKS }, (_, daysAgo) => ({
  daysAgo,
  minutes: daysAgo === 0 ? 5 : (MINUTES[daysAgo % 7] ?? 0),
})).filter(({ minutes }) => minutes > 0);
