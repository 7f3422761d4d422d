/**
 * Writes cents and dates the German way, with two formatters built once on loading and shared by
 * all calls.
 */
const euros = new Intl.NumberFormat('de-DE', { style: 'currency', currency: 'EUR' });

/** 1.234,56 € */
export function formatCents(cents: number) {
  return euros.format(cents / 100);
}

const shortDate = new Intl.DateTimeFormat('de-DE', { day: '2-digit', month: '2-digit', year: 'numeric' });

/** 03.01.2027 */
export function formatShortDate(date: Date) {
  // No time zone is set, so the day is that of the runtime's own zone.
  return shortDate.format(date);
}
