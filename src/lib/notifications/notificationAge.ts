/*
 * Sorts notifications into today, this week and older, and words their time to match. Both exports
 * rely on getNotificationAgeGroup, so a heading and the times below it follow the same limits.
 */
import { formatForumRelativeTime } from '@/utils/relativeTime';
import { startOfDay } from '@/utils/startOfDay';

const NOTIFICATION_AGE_GROUPS = ['Heute', 'Diese Woche', 'Älter'] as const;
type NotificationAgeGroup = (typeof NOTIFICATION_AGE_GROUPS)[number];

const weekday = new Intl.DateTimeFormat('de-DE', { weekday: 'long' });
const day = new Intl.DateTimeFormat('de-DE', { day: 'numeric', month: 'short' });
const dayOfYear = new Intl.DateTimeFormat('de-DE', { day: 'numeric', month: 'short', year: 'numeric' });

/** Groups without entries are left out; within a group the entries keep their order. */
export function groupNotificationsByAge<Entry extends { createdAt: Date }>(
  entries: readonly Entry[],
  now: Date,
) {
  return NOTIFICATION_AGE_GROUPS.map((label) => ({
    label,
    entries: entries.filter(({ createdAt }) => getNotificationAgeGroup(createdAt, now) === label),
  })).filter((group) => group.entries.length > 0);
}

/**
 * Uses calendar days in local time, not spans of 24 hours. Today is tested first, since it would
 * also count as this week.
 */
function getNotificationAgeGroup(createdAt: Date, now: Date): NotificationAgeGroup {
  if (createdAt.toDateString() === now.toDateString()) return 'Heute';
  // Shifts getDay, where Sunday is 0, to a week that starts on Monday: Monday gives 0, Wednesday
  // (3 + 6) % 7 = 2, Sunday 6.
  const daysSinceMonday = (now.getDay() + 6) % 7;
  return createdAt >= startOfDay(now, daysSinceMonday) ? 'Diese Woche' : 'Älter';
}

export function formatNotificationTime(createdAt: Date, now: Date) {
  switch (getNotificationAgeGroup(createdAt, now)) {
    case 'Heute':
      return formatForumRelativeTime(createdAt, now);
    case 'Diese Woche':
      return weekday.format(createdAt);
    case 'Älter':
      return (createdAt.getFullYear() === now.getFullYear() ? day : dayOfYear).format(createdAt);
  }
}
