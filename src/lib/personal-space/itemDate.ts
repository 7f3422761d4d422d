/*
 * Labels a date in German by its calendar day: today and yesterday come with the time, any other
 * day, future ones included, as a date without it.
 */
import { startOfDay } from '@/utils/startOfDay';

const DATE = new Intl.DateTimeFormat('de-DE', { day: 'numeric', month: 'short', year: 'numeric' });
const TIME = new Intl.DateTimeFormat('de-DE', { hour: '2-digit', minute: '2-digit' });

/** "Heute, 09:05", "Gestern, 18:30", else the date. */
export function formatCollectionItemDate(date: Date, now = new Date()) {
  // Days are compared, not elapsed hours: at 00:05, something from 23:55 is already "Gestern".
  const day = startOfDay(date).getTime();
  if (day === startOfDay(now).getTime()) return `Heute, ${TIME.format(date)}`;
  if (day === startOfDay(now, 1).getTime()) return `Gestern, ${TIME.format(date)}`;
  return DATE.format(date);
}
