const DATE = new Intl.DateTimeFormat('de-DE', { day: 'numeric', month: 'short', year: 'numeric' });
const TIME = new Intl.DateTimeFormat('de-DE', { hour: '2-digit', minute: '2-digit' });

/** "Heute, 09:05", "Gestern, 18:30", else the date. */
export function formatCollectionItemDate(date: Date, now = new Date()) {
  const midnight = (daysAgo: number) =>
    new Date(now.getFullYear(), now.getMonth(), now.getDate() - daysAgo).getTime();
  const day = new Date(date).setHours(0, 0, 0, 0);
  if (day === midnight(0)) return `Heute, ${TIME.format(date)}`;
  if (day === midnight(1)) return `Gestern, ${TIME.format(date)}`;
  return DATE.format(date);
}
