/** A calendar day such as 2026-02-02. It has no zone, and days compare as text. */
export type Day = string;
/** A clock time such as 09:30. */
export type ClockTime = string;

const DAY_MS = 86_400_000;

export function isValidDay(text: string): boolean {
  const time = Date.parse(text);
  return /^\d{4}-\d\d-\d\d$/.test(text) && !Number.isNaN(time) && dayAt(time) === text;
}

export function addDays(day: Day, count: number): Day {
  return dayAt(Date.parse(day) + count * DAY_MS);
}

export function daysBetween(from: Day, to: Day): number {
  return Math.round((Date.parse(to) - Date.parse(from)) / DAY_MS);
}

/** 1 for Monday to 7 for Sunday. */
export function isoWeekday(day: Day): number {
  return new Date(day).getUTCDay() || 7;
}

/** Both days included. */
export function daysInRange(from: Day, to: Day): Day[] {
  return daysFrom(from, Math.max(0, daysBetween(from, to) + 1));
}

/** The Monday of the day's week. */
export function weekStart(day: Day): Day {
  return addDays(day, 1 - isoWeekday(day));
}

export function weekDays(day: Day): Day[] {
  return daysFrom(weekStart(day), 7);
}

export function firstOfMonth(day: Day): Day {
  return `${day.slice(0, 7)}-01`;
}

/** The six weeks in which a calendar shows the day's month. */
export function monthGridDays(day: Day): Day[] {
  return daysFrom(weekStart(firstOfMonth(day)), 42);
}

export const dayYear = (day: Day) => Number(day.slice(0, 4));
export const dayMonth = (day: Day) => Number(day.slice(5, 7));
export const dayOfMonth = (day: Day) => Number(day.slice(8, 10));

/** Local midnight, as date pickers want it. */
export function dayToLocalDate(day: Day): Date {
  return new Date(dayYear(day), dayMonth(day) - 1, dayOfMonth(day));
}

export function localDateToDay(date: Date): Day {
  return dayAt(Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()));
}

/** Negative when the second time is the earlier one. */
export function minutesBetween(from: ClockTime, to: ClockTime): number {
  return minutesOf(to) - minutesOf(from);
}

function minutesOf(time: ClockTime) {
  const [hour, minute] = time.split(':');
  return Number(hour || 0) * 60 + Number(minute || 0);
}

function daysFrom(first: Day, count: number) {
  return Array.from({ length: count }, (_, index) => addDays(first, index));
}

/** The day of a UTC clock: days are counted from midnight to midnight there, where no clock ever changes. */
function dayAt(time: number): Day {
  return new Date(time).toISOString().slice(0, 10);
}
