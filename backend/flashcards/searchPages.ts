import { z } from 'zod';

/** What a picker asks for while somebody types. */
export const searchInput = z.object({
  cursor: z.number().int().min(0).nullish(),
  limit: z.number().int().min(1).max(100),
  search: z.string(),
});

type MultiSelectSearchPage = {
  items: { id: string; name: string }[];
  nextCursor: number | null;
  totalCount: number; // of all pages
};

/** The named things whose names hold the text, a page at a time. */
export function pageOf<Item extends { id: string; name: string }>(
  all: readonly Item[],
  { cursor, limit, search }: z.output<typeof searchInput>,
): MultiSelectSearchPage {
  const text = search.trim().toLowerCase();
  const matches = all.filter(({ name }) => name.toLowerCase().includes(text));
  const start = cursor ?? 0;
  const end = start + limit;
  return {
    items: matches.slice(start, end).map(({ id, name }) => ({ id, name })),
    nextCursor: end < matches.length ? end : null,
    totalCount: matches.length,
  };
}
