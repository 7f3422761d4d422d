/*
 * Shows what a person has bookmarked: library contents in a filterable table, and forum questions
 * in a section below. The catalogue comes from `LibraryScreen` and the bookmarks from the library
 * context; the two are joined by id. Contents and questions are shown independently of each other,
 * and the invitation to bookmark something appears only when both are empty.
 */
import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Bookmark } from 'lucide-react';
import { useMemo } from 'react';

import { PageEmpty } from '@/components/page/PageEmpty';
import { useFocusKeeper } from '@/hooks/useFocusKeeper';
import { type LibraryCatalog, summarizeItemKinds } from '@/lib/library/catalog';
import { useLibrary } from '@/lib/library/LibraryProvider';
import { LIBRARY_TABLE_KEYS } from '@/lib/library/tableFilters';

import { FavoriteQuestionsSection } from './FavoriteQuestionsSection';
import { LibraryPageHeader } from './frame/LibraryPageHeader';
import { LibraryLoadError, LibraryScreen } from './frame/LibraryScreen';
import { LibraryTable } from './table/LibraryTable';

export function LibraryFavoritesPage() {
  return (
    <LibraryScreen title="Gemerkt - Bibliothek">
      {(catalog) => <LibraryFavoritesContent catalog={catalog} />}
    </LibraryScreen>
  );
}

function LibraryFavoritesContent({ catalog }: { catalog: LibraryCatalog }) {
  const { bookmarks } = useLibrary();
  const { error, ids, isLoading, questionIds } = bookmarks;
  // Filtering the catalogue keeps its order, not that of bookmarking, and drops ids that the
  // catalogue does not contain.
  const items = useMemo(() => catalog.items.filter(({ id }) => ids.has(id)), [catalog, ids]);
  const subAreas = useMemo(() => catalog.areas.flatMap((area) => area.subAreas), [catalog]);
  const topics = useMemo(() => subAreas.flatMap((subArea) => subArea.topics), [subAreas]);
  const focusKeeper = useFocusKeeper('tbody [aria-pressed]'); // a row goes with its bookmark

  // The order of the checks matters: an error comes before the empty state, so a failed load is
  // not taken for having no bookmarks. With questions but no contents the result is `false`, so no
  // empty table stands above the questions.
  function renderBookmarks() {
    if (error) return <LibraryLoadError title="Deine Lesezeichen konnten nicht geladen werden" />;
    if (!isLoading && items.length === 0 && questionIds.length === 0) return <FavoritesEmpty />;
    return (
      (isLoading || items.length > 0) && (
        <LibraryTable
          areaFilter
          filterKey={LIBRARY_TABLE_KEYS.favorites}
          items={items}
          label="Gemerkte Inhalte"
          loading={isLoading}
          subAreas={subAreas}
          topics={topics}
        />
      )
    );
  }

  // The wrapper is there to carry the ref; `contents` keeps it from making a box of its own, so
  // the layout treats its children as if it were absent.
  return (
    <div ref={focusKeeper} className="contents">
      <LibraryPageHeader title="Gemerkt">
        {`Deine Lesezeichen in der Bibliothek${items.length > 0 ? `: ${summarizeItemKinds(items)}` : ''}`}
      </LibraryPageHeader>
      {renderBookmarks()}
      {questionIds.length > 0 && <FavoriteQuestionsSection questionIds={questionIds} />}
    </div>
  );
}

function FavoritesEmpty() {
  return (
    <PageEmpty
      wash
      tone="slate"
      icon={<Bookmark />}
      title="Noch nichts gemerkt"
      actions={
        <Button asChild variant="secondary">
          <Link to="/library" activeOptions={{ exact: true }}>
            Bibliothek entdecken
          </Link>
        </Button>
      }
    >
      Merke dir Fälle und Artikel mit dem Lesezeichen, dann findest du sie hier wieder.
    </PageEmpty>
  );
}
