import { create } from 'zustand';
import { persist } from 'zustand/middleware';

/** What a table of the library shows. An empty list narrows nothing. */
type LibraryTableFilter = {
  kind: 'all' | 'article' | 'case';
  area: string[]; // slugs of the main categories
  subArea: string[];
  topic: string[];
  tag: string[];
  status: string[];
  read: string[];
  seen: string[];
};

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

export const useLibraryFiltersStore = create<{ tables: Record<string, LibraryTableFilter> }>()(
  persist(() => ({ tables: {} }), { name: 'library-table-filters', version: 2 }),
);

/** Shows one kind of content and forgets every other choice for this table. */
export function setLibraryTableKind(tableKey: string, kind: LibraryTableFilter['kind']) {
  const filter = { ...EMPTY_LIBRARY_FILTER, kind };
  useLibraryFiltersStore.setState(({ tables }) => ({ tables: { ...tables, [tableKey]: filter } }));
}
