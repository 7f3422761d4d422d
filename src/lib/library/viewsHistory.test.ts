import { expect, test } from 'vitest';

import { groupViewsHistoryByDay, type ViewsHistoryEntry } from './viewsHistory';

test('looks are grouped by the local day, the newest first', () => {
  const entry = (id: string, viewedAt: Date): ViewsHistoryEntry => ({
    id,
    viewedAt,
    kind: 'case',
    title: id,
    href: `/library/cases/${id}`,
    area: null,
  });
  const entries = [
    entry('late', new Date(2026, 11, 20, 23, 59)),
    entry('past midnight', new Date(2026, 11, 21, 0, 1)),
    entry('noon', new Date(2026, 11, 21, 12)),
  ];
  expect(groupViewsHistoryByDay(entries).map((day) => [day.label, day.entries.map(({ id }) => id)])).toEqual([
    ['Mo., 21. Dezember 2026', ['noon', 'past midnight']],
    ['So., 20. Dezember 2026', ['late']],
  ]);
});
