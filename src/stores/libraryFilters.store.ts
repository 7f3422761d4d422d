import { z } from 'zod';

import { USER_STORAGE_KEYS } from '@/lib/userData';

import { createUserStore } from './userStore';

const values = z.array(z.string());

/** What a table of the library shows. An empty list narrows nothing. */
const libraryTableFilter = z.object({
  kind: z.enum(['all', 'article', 'case']),
  area: values, // slugs of the main categories
  subArea: values,
  topic: values,
  tag: values,
  status: values,
  read: values,
  seen: values,
});
type LibraryTableFilter = z.infer<typeof libraryTableFilter>;

const EMPTY_LIBRARY_FILTER: LibraryTableFilter = {
  kind: 'all',
  area: [],
  subArea: [],
  topic: [],
  tag: [],
  status: [],
  read: [],
  seen: [],
};

/** Each table keeps a filter of its own. */
export const LIBRARY_TABLE_KEYS = { all: 'all' } as const;

export const useLibraryFiltersStore = createUserStore<{ tables: Record<string, LibraryTableFilter> }>(
  () => ({ tables: {} }),
  {
    name: USER_STORAGE_KEYS.libraryFilters,
    version: 2,
    keep: { tables: z.record(z.string(), libraryTableFilter) },
  },
);

/** Shows one kind of content and forgets every other choice for this table. */
export function setLibraryTableKind(tableKey: string, kind: LibraryTableFilter['kind']) {
  const filter = { ...EMPTY_LIBRARY_FILTER, kind };
  useLibraryFiltersStore.setState(({ tables }) => ({ tables: { ...tables, [tableKey]: filter } }));
}
