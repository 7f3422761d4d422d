/*
 * Turns days, minutes and numbers into the German text of the planner. The longer day formats are
 * put together from the shorter ones, and take their parts from the day's text and its ISO
 * weekday, so the local time zone plays no part. Both duration formats share one function, and
 * task lists are summed before they are formatted.
 */
import { lazily } from '@veltrana/utils/lazily';

import { type Day, dayMonth, dayOfMonth, dayYear, isoWeekday } from './days';

/**
 * Monday comes first because the lists are read at `isoWeekday(day) - 1`.
 */
export const WEEKDAY_SHORT = ['Mo', 'Di', 'Mi', 'Do', 'Fr', 'Sa', 'So'] as const;
export const WEEKDAY_LONG = [
  'Montag',
  'Dienstag',
  'Mittwoch',
  'Donnerstag',
  'Freitag',
  'Samstag',
  'Sonntag',
] as const;
const MONTHS = [
  'Januar',
  'Februar',
  'März',
  'April',
  'Mai',
  'Juni',
  'Juli',
  'August',
  'September',
  'Oktober',
  'November',
  'Dezember',
] as const;

const shortDays = new Map<Day, string>(); // the histories of a long plan name the same days thousands of times

/** Mo 2.2. */
export function formatDayShort(day: Day): string {
  // The text depends on the day alone, so an entry never goes stale and nothing has to clear the
  // map.
  let text = shortDays.get(day);
  if (text === undefined) {
    text = `${weekdayShort(day)} ${formatDayNumeric(day)}`;
    shortDays.set(day, text);
  }
  return text;
}
/** Mo, 2.2. */
export const formatDayWithComma = (day: Day) => `${weekdayShort(day)}, ${formatDayNumeric(day)}`;
/** Mo 2.2. – Fr 6.2. */
export const formatDayRange = ({ from, to }: { from: Day; to: Day }) =>
  `${formatDayShort(from)} – ${formatDayShort(to)}`;
/** 2.2. */
export const formatDayNumeric = (day: Day) => `${dayOfMonth(day)}.${dayMonth(day)}.`;
/** 2.2.2026 */
export const formatDayFull = (day: Day) => `${formatDayNumeric(day)}${dayYear(day)}`;
/** 2. Februar 2026 */
export const formatDayMonthYear = (day: Day) => `${dayOfMonth(day)}. ${formatMonthYear(day)}`;
/** Montag, 2. Februar 2026 */
export const formatDayLong = (day: Day) => `${weekdayLong(day)}, ${formatDayMonthYear(day)}`;
/** Montag, 2. Februar */
export const formatWeekdayDayMonth = (day: Day) =>
  `${weekdayLong(day)}, ${dayOfMonth(day)}. ${monthName(day)}`;
/** Februar 2026 */
export const formatMonthYear = (day: Day) => `${monthName(day)} ${dayYear(day)}`;

/** 2 h 5 min */
export function formatDuration(minutes: number): string {
  return durationText(minutes, ' min');
}

/** 2 h 5 */
export function formatDurationShort(minutes: number): string {
  return durationText(minutes, '');
}

function durationText(exactMinutes: number, unitAfterHours: string) {
  // Rounding comes before the split into hours: 59.6 becomes 60 and reads "1 h", not "60 min".
  const minutes = Math.round(exactMinutes);
  // Below an hour the unit stays even in the short form, where a bare number would say nothing.
  if (minutes < 60) return `${minutes} min`;
  const rest = minutes % 60;
  const hours = `${Math.floor(minutes / 60)} h`;
  return rest === 0 ? hours : `${hours} ${rest}${unitAfterHours}`;
}

/**
 * At most two decimals, with a German comma: 2.5 gives "2,5" and 1.256 gives "1,26".
 */
const germanNumber = lazily(() => new Intl.NumberFormat('de-DE', { maximumFractionDigits: 2 }));

export function formatNumber(value: number): string {
  return germanNumber().format(value);
}

export function formatHours(hours: number): string {
  return `${formatNumber(hours)} ${hours === 1 ? 'Stunde' : 'Stunden'}`;
}

export function approxPrefix(isEstimated: boolean): string {
  return isEstimated ? '≈ ' : '';
}

export function sumMinutes(tasks: readonly { minutes: number }[]): number {
  return tasks.reduce((sum, { minutes }) => sum + minutes, 0);
}

export function formatTasksMinutes(
  tasks: readonly { minutes: number; estimated: boolean }[],
  format: (minutes: number) => string = formatDuration,
): string {
  // One estimated task makes the whole sum approximate. An empty list gives a plain zero without
  // the sign.
  return approxPrefix(tasks.some(({ estimated }) => estimated)) + format(sumMinutes(tasks));
}

const weekdayShort = (day: Day) => WEEKDAY_SHORT[isoWeekday(day) - 1]!;
const weekdayLong = (day: Day) => WEEKDAY_LONG[isoWeekday(day) - 1]!;
/**
 * Months count from 1, the list from 0. The `!` relies on a valid day.
 */
const monthName = (day: Day) => MONTHS[dayMonth(day) - 1]!;
