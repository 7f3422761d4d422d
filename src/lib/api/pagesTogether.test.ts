import { expect, test, vi } from 'vitest';

import { queryClient } from './queryClient';

type Row = { id: string; place: number };
const PAGE_SIZE = 3;

/** Twelve rows, all loaded but the last page, of a backend whose pages begin after the last row or at a number. */
async function openList(kind: 'after a row' | 'at a number') {
  const rows = Array.from({ length: 12 }, (_, index): Row => ({ id: `${index}`, place: index * 10 }));
  const ask = vi.fn<(from: number | null) => void>();
  let waves = 0;

  const list = {
    queryKey: [kind, crypto.randomUUID()],
    initialPageParam: null as number | null,
    getNextPageParam: (page: { nextCursor: number | null }) => page.nextCursor,
    async queryFn({ pageParam: from }: { pageParam: number | null }) {
      ask(from);
      const wave = waves;
      await new Promise((resolve) => setTimeout(resolve));
      waves = Math.max(waves, wave + 1);
      const isByRow = kind === 'after a row';
      const start = isByRow ? rows.filter(({ place }) => from !== null && place <= from).length : (from ?? 0);
      const page = rows.slice(start, start + PAGE_SIZE);
      const isLast = start + PAGE_SIZE >= rows.length;
      return { rows: page, nextCursor: isLast ? null : isByRow ? page.at(-1)!.place : start + PAGE_SIZE };
    },
  };
  await queryClient.fetchInfiniteQuery({ ...list, pages: 3 });

  async function readAgain() {
    waves = 0;
    ask.mockClear();
    const { pages } = await queryClient.fetchInfiniteQuery({ ...list, staleTime: 0 });
    return { ids: pages.flatMap((page) => page.rows.map(({ id }) => id)), waves };
  }
  return { ask, readAgain, rows };
}

const insert = (rows: Row[], ...places: number[]) => {
  rows.push(...places.map((place) => ({ id: `new-${place}`, place })));
  rows.sort((a, b) => a.place - b.place);
};
const remove = (rows: Row[], ...ids: string[]) => {
  for (const id of ids)
    rows.splice(
      rows.findIndex((row) => row.id === id),
      1,
    );
};

test.each<[string, (rows: Row[]) => void, number]>([
  ['nothing has changed', () => {}, 1],
  ['a row has gone', (rows) => remove(rows, '1'), 1],
  ['the last one of a page has gone', (rows) => remove(rows, '2'), 1],
  ['a whole page has gone', (rows) => remove(rows, '3', '4', '5'), 1],
  ['a row has come on top', (rows) => insert(rows, -5), 2],
  ['one has come in each page', (rows) => insert(rows, 5, 35, 65), 2],
  ['one has moved from the end to the start', (rows) => (remove(rows, '8'), insert(rows, -5)), 2],
  ['many have come', (rows) => insert(rows, -9, -8, -7, -6, -5, -4, -3, -2, -1), 9],
  ['all but the first have gone', (rows) => void rows.splice(1), 1],
  ['all have gone', (rows) => void rows.splice(0), 1],
])('a long list that is read again misses and doubles no row when %s', async (_what, change, mostWaves) => {
  for (const kind of ['after a row', 'at a number'] as const) {
    const { readAgain, rows } = await openList(kind);
    change(rows);
    for (const _time of ['once', 'and again']) {
      const { ids, waves } = await readAgain();
      expect(ids).toEqual(rows.slice(0, ids.length).map(({ id }) => id));
      expect(ids.length).toBeGreaterThanOrEqual(Math.min(rows.length, 6));
      expect(waves).toBeLessThanOrEqual(mostWaves);
    }
  }
});

test('a page that cannot be read is asked for once more, with those after it', async () => {
  const { ask, readAgain, rows } = await openList('after a row');
  ask
    .mockImplementationOnce(() => {})
    .mockImplementationOnce(() => {
      throw new TypeError('Failed to fetch');
    });
  remove(rows, '1');
  expect((await readAgain()).ids).toEqual(['0', '2', '3', '4', '5', '6', '7', '8']);
});
