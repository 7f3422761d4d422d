import { pluralize } from '@veltrana/utils/pluralize';

const longDate = new Intl.DateTimeFormat('de', { dateStyle: 'long' });
const shortMonthDate = new Intl.DateTimeFormat('de', { day: '2-digit', month: 'short', year: 'numeric' });

/** From an hour on only whole ones: nobody plans a case by the minute. */
export function formatCaseDuration(minutes: number) {
  const hours = Math.floor(minutes / 60);
  if (hours > 0) return pluralize(hours, 'Stunde', 'Stunden');
  return pluralize(minutes, 'Minute', 'Minuten');
}

/** "3. März 2025", or nothing for what is no date. */
export function formatChangeDate(value: string | null | undefined) {
  return formatDate(longDate, value);
}

/** "03. März 2025", or nothing for what is no date. */
export function formatRulingDate(value: string | null | undefined) {
  return formatDate(shortMonthDate, value);
}

/** A day without a time is that day wherever its reader is: alone, JavaScript takes it for midnight in Greenwich. */
export function readDate(value: string | null | undefined) {
  return new Date(value ? value.replace(/^\d{4}-\d\d-\d\d$/, '$&T00:00') : Number.NaN);
}

/** Statutes tell little of a content: they show only where there are no other tags. */
export function selectTellingTags(tags: readonly string[]) {
  const words = tags.filter((tag) => !tag.startsWith('§'));
  return words.length > 0 ? words : tags;
}

function formatDate(format: Intl.DateTimeFormat, value: string | null | undefined) {
  const date = readDate(value);
  return Number.isNaN(date.getTime()) ? undefined : format.format(date);
}
