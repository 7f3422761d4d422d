import type { ContentKind } from '@veltrana/shared/library/kinds';

/** One look at a content, ready to be shown. */
export type ViewsHistoryEntry = {
  id: string;
  viewedAt: Date;
  kind: 'question' | ContentKind;
  title: string;
  href: string;
  area: string | null;
};

const dayLabel = new Intl.DateTimeFormat('de-DE', {
  weekday: 'short',
  day: '2-digit',
  month: 'long',
  year: 'numeric',
});

/** From the newest day to the oldest, and so within each day. */
export function groupViewsHistoryByDay(entries: readonly ViewsHistoryEntry[]) {
  const days = new Map<string, ViewsHistoryEntry[]>();
  for (const entry of entries.toSorted((a, b) => b.viewedAt.getTime() - a.viewedAt.getTime())) {
    const label = dayLabel.format(entry.viewedAt);
    days.set(label, [...(days.get(label) ?? []), entry]);
  }
  return [...days].map(([label, entriesOfDay]) => ({ label, entries: entriesOfDay }));
}
