/*
 * Shows a very long card table with a search above it. The search text is the only state; the rows
 * are filtered from one fixed list and passed on to CardTable.
 */
import {
  FilterBar,
  FilterBarCount,
  FilterBarEnd,
  FilterBarRow,
  FilterSearch,
} from '@veltrana/design-system/filter-bar';
import { useMemo, useState } from 'react';

import { CardTable, sampleCards } from '../CardTable';
import type { GalleryPage } from '../page';

const page: GalleryPage = {
  title: 'Lange Tabelle',
  sections: [
    {
      title: 'Zehntausend Zeilen',
      note: 'Suche und Sortierung bleiben flüssig, weil nur Zeilen in der Nähe des Fensters gezeichnet werden.',
      Example: LongTable,
    },
  ],
};

export default page;

/**
 * Built once at load time. `?rows=50` in the address gives 50 cards, no parameter gives 10,000. It
 * may stand below the page object because LongTable reads it only when rendered.
 */
const MANY_CARDS = sampleCards(Number(new URLSearchParams(window.location.search).get('rows') ?? 10_000));

function LongTable() {
  const [search, setSearch] = useState('');
  const cards = useMemo(() => {
    const needle = search.trim().toLowerCase();
    return needle === ''
      ? MANY_CARDS
      : MANY_CARDS.filter((card) => card.question.toLowerCase().includes(needle));
  }, [search]);

  // `found` stays undefined for a blank search, so spaces alone don't count as a filter.
  return (
    <FilterBar>
      <FilterBarRow>
        <FilterSearch value={search} onValueChange={setSearch} placeholder="Alle Karten durchsuchen" />
        <FilterBarEnd>
          <FilterBarCount total={MANY_CARDS.length} found={search.trim() === '' ? undefined : cards.length} />
        </FilterBarEnd>
      </FilterBarRow>
      <div className="max-h-[32rem] overflow-y-auto rounded-lg p-px" data-testid="scroller">
        <CardTable cards={cards} label="Alle Karteikarten" />
      </div>
    </FilterBar>
  );
}
