import { pluralize } from '@veltrana/utils/pluralize';

import { formatForumRelativeTime } from '@/utils/relativeTime';
import { startOfDay } from '@/utils/startOfDay';

const longDate = new Intl.DateTimeFormat('de-DE', { dateStyle: 'full' });
const weekday = new Intl.DateTimeFormat('de-DE', { weekday: 'short' });
const shortDate = new Intl.DateTimeFormat('de-DE', { day: 'numeric', month: 'short' });

const DAYS_BY_NAME = 7;

type Greeted = { name: string | undefined; hasViewedContent: boolean; isLoading: boolean };

export function formatGreeting({ name, hasViewedContent, isLoading }: Greeted) {
  if (isLoading) return 'Willkommen …';
  if (!name) return 'Willkommen bei Veltrana!';
  return `${hasViewedContent ? 'Willkommen zurück' : 'Willkommen'}, ${name}!`;
}

/** The line below the greeting: "Donnerstag, 31. Dezember 2026 · 28 Tage Streak". */
export function formatToday(today: Date, daysInStreak: number) {
  const date = longDate.format(today);
  if (daysInStreak <= 0) return date;
  return `${date} · ${pluralize(daysInStreak, 'Tag', 'Tage')} Streak`;
}

/** When something was looked at, in as little room as it takes: "vor 2 Std.", "gestern", "Di", "3. Dez.". */
export function formatViewTime(viewedAt: Date, now = new Date()) {
  if (viewedAt >= startOfDay(now, 1)) return formatForumRelativeTime(viewedAt, now);
  return (viewedAt >= startOfDay(now, DAYS_BY_NAME - 1) ? weekday : shortDate).format(viewedAt);
}
