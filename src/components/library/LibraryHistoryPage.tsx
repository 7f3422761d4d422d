/*
 * Shows the contents viewed last, as a list limited to the library's item types, with a hint in
 * its place when there is nothing to list. The list gets its entries by itself: the page passes
 * only the types and the empty state, and takes nothing from the catalogue that `LibraryScreen`
 * offers.
 */
import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { LIBRARY_HISTORY_ITEM_TYPES } from '@veltrana/shared/library/contentPieces';
import { History } from 'lucide-react';

import { ViewsHistoryList } from '@/components/content/ViewsHistoryList';
import { PageEmpty } from '@/components/page/PageEmpty';
import { environment } from '@/lib/environment';

import { LibraryPageHeader } from './frame/LibraryPageHeader';
import { LibraryScreen } from './frame/LibraryScreen';

export function LibraryHistoryPage() {
  return (
    <LibraryScreen title="Verlauf - Bibliothek" width="narrow">
      {() => (
        <>
          <LibraryPageHeader title="Verlauf">
            Die Inhalte der Bibliothek, die du dir zuletzt angesehen hast.
          </LibraryPageHeader>
          <ViewsHistoryList itemTypes={LIBRARY_HISTORY_ITEM_TYPES} empty={<HistoryEmpty />} />
        </>
      )}
    </LibraryScreen>
  );
}

function HistoryEmpty() {
  // The number of days in the text comes from the environment settings. The explicit `{' '}`
  // before it is needed because JSX drops the whitespace at a line break.
  return (
    <PageEmpty
      wash
      tone="slate"
      icon={<History />}
      title="Noch nichts angesehen"
      actions={
        <Button asChild variant="secondary">
          <Link to="/library" activeOptions={{ exact: true }}>
            Bibliothek entdecken
          </Link>
        </Button>
      }
    >
      Hier siehst du die Fälle, Artikel und Urteile, die du in den letzten{' '}
      {environment.NEXT_PUBLIC_WEBAPP_CONTENT_ITEMS_VIEWS_HISTORY_DAYS_LIMIT} Tagen aufgerufen hast.
    </PageEmpty>
  );
}
