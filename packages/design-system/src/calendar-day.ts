import { format, isValid, parseISO } from 'date-fns';
import { de } from 'date-fns/locale/de';

/** A day as text, such as 2026-03-01: it means the same day wherever it is read. */
type Day = string;

/** Local midnight of a day, or nothing when the text names none. */
export function dateOfDay(day: Day | undefined) {
  if (!day || !DAY_SHAPE.test(day)) return undefined;
  const date = parseISO(day);
  return isValid(date) ? date : undefined;
}

const DAY_SHAPE = /^\d{4}-\d{2}-\d{2}$/;

export function dayOfDate(date: Date): Day {
  return format(date, 'yyyy-MM-dd');
}

/** For example "Mo, 05.01.2026": short enough for the planner's narrowest field. */
export function formatDay(date: Date) {
  return format(date, 'EEEEEE, dd.MM.yyyy', { locale: de });
}
