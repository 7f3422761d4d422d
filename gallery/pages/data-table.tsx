/*
 * Shows the card table with rows to select, while loading and when empty. SelectableExample keeps
 * the selection mode and the number of cards, and derives the cards from that number.
 */
import { Button } from '@veltrana/design-system/button';
import { DataTableMore } from '@veltrana/design-system/data-table';
import { useMemo, useState } from 'react';

import { CardTable, sampleCards } from '../CardTable';
import type { GalleryPage } from '../page';

const page: GalleryPage = {
  title: 'Tabelle',
  sections: [
    {
      title: 'Zeilen, die irgendwohin führen',
      note: 'Im Auswahlmodus wählt ein Klick auf die Zeile; mit der Umschalttaste ein ganzes Stück, mit Strg A alles.',
      Example: SelectableExample,
    },
    {
      title: 'Lädt',
      Example: () => <CardTable cards={[]} label="Karteikarten, noch nicht da" loading />,
    },
    {
      title: 'Leer',
      Example: () => (
        <CardTable cards={[]} label="Keine Karteikarten" empty="Zu diesem Set gibt es noch keine Karten." />
      ),
    },
  ],
};

export default page;

/**
 * "Mehr laden" raises the count from 7 to 14, then 21, and the whole list is built anew for it.
 * The memo keeps the same array while just the selection mode changes, so toggling doesn't hand
 * the table new rows.
 */
function SelectableExample() {
  const [selecting, setSelecting] = useState(true);
  const [count, setCount] = useState(7);
  const cards = useMemo(() => sampleCards(count), [count]);

  return (
    <div className="flex flex-col gap-3">
      <Button variant="subtle" size="sm" className="self-end" onClick={() => setSelecting(!selecting)}>
        {selecting ? 'Auswahl beenden' : 'Auswählen'}
      </Button>
      <CardTable
        cards={cards}
        label="Karteikarten"
        selecting={selecting}
        footer={<DataTableMore onClick={() => setCount(count + 7)}>Mehr laden</DataTableMore>}
      />
    </div>
  );
}
