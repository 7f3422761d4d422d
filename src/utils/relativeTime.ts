import { lazily } from '@veltrana/utils/lazily';

import { startOfDay } from './startOfDay';

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;
const DAY_MS = 24 * HOUR_MS;

const germanDate = lazily(
  () => new Intl.DateTimeFormat('de-DE', { day: 'numeric', month: 'short', year: 'numeric' }),
);

/** How long ago something was written. */
export function formatForumRelativeTime(date: Date, now = new Date()) {
  const elapsed = now.getTime() - date.getTime();
  if (elapsed < MINUTE_MS) return 'gerade eben';
  if (elapsed < HOUR_MS) return `vor ${Math.floor(elapsed / MINUTE_MS)} Min.`;

  // One with a clock change is a day, too.
  const days = Math.round((Number(startOfDay(now)) - Number(startOfDay(date))) / DAY_MS);
  if (days === 0) return `vor ${Math.floor(elapsed / HOUR_MS)} Std.`;
  if (days === 1) return 'gestern';
  if (days < 14) return `vor ${days} Tagen`;
  if (days <= 28) return `vor ${Math.floor(days / 7)} Wochen`;
  return germanDate().format(date);
}
