/*
 * Picks what the search page shows for a request: a prompt, an error, skeletons, a message without
 * hits, or the list. The checks run from top to bottom and the first that holds decides, so their
 * order is part of the logic. Pages of the infinite query are flattened into one array of rows,
 * and the conversion of each page is remembered outside the component. The prompt and the message
 * without hits write back to the search page store, through example queries, a filter reset or a
 * change of tab.
 */
import { Button } from '@veltrana/design-system/button';
import { Search, SearchX } from 'lucide-react';
import { use, useMemo } from 'react';

import { PageEmpty } from '@/components/page/PageEmpty';
import { PageError } from '@/components/page/PageError';
import { isMissing, retryOf } from '@/lib/api/loadable';
import { connectionHelp } from '@/lib/errorHandling/connectionHelp';
import { isIndexExcludedByFilters, isSearchActive } from '@/lib/search/filters';
import { type SearchResultItem, toSearchResultItems } from '@/lib/search/resultItems';
import { MeilisearchContext } from '@/lib/search/searchContext';
import type { SearchRequest } from '@/lib/search/searchResults';
import { useSearchPageStore } from '@/stores/searchPage.store';

import { SearchResultList, SearchResultsLoading } from './results/SearchResultList';
import type { useSearchResults } from './useSearchResults';

type SearchResultsViewProps = { request: SearchRequest; results: ReturnType<typeof useSearchResults> };

export function SearchResultsView({ request, results }: SearchResultsViewProps) {
  const { data, isPlaceholderData } = results;
  const { isTenantTokenError, meilisearchInstance, refetchTenantToken } = use(MeilisearchContext);
  // Stands above the early returns because a hook has to run on every render. It is an empty array
  // while there is no data.
  const items = useMemo(() => data?.pages.flatMap(itemsOn) ?? [], [data]);

  if (!isSearchActive(request)) return <SearchEmptyPrompt />;
  // Here the retry fetches the token again, below it repeats the results query. A token error
  // counts only while there is no instance, so a search that already has one goes on.
  if (!meilisearchInstance && isTenantTokenError) return <SearchErrorAlert onRetry={refetchTenantToken} />;
  if (isMissing(results)) return <SearchErrorAlert error={results.error} {...retryOf(results)} />;
  if (!data) return <SearchResultsLoading />;
  // Has to come after the check for data: items is also empty before the first page, and a running
  // search would then be reported as one without hits.
  if (items.length === 0) return <SearchNoResults request={request} />;
  return <SearchResultList items={items} list={results} isStale={isPlaceholderData} />;
}

/**
 * Keyed by the page object and held weakly, so an entry can go once its page is dropped.
 * SearchResultRow is memoised and compares its item by identity, so converting a page anew would
 * render all its rows again.
 */
const knownItems = new WeakMap<object, SearchResultItem[]>();

/** The same for the same page: rows that are there already stay as they are when another page arrives. */
function itemsOn(page: Parameters<typeof toSearchResultItems>[0]) {
  const items = knownItems.get(page) ?? toSearchResultItems(page);
  knownItems.set(page, items);
  return items;
}

type SearchErrorAlertProps = { error?: unknown; onRetry: () => void; isRetrying?: boolean };

/**
 * The token error hands over no error, only a retry. Whenever connectionHelp returns null or
 * undefined, the general sentence stands in.
 */
function SearchErrorAlert({ error, ...retry }: SearchErrorAlertProps) {
  return (
    <PageError title="Suche fehlgeschlagen" {...retry}>
      {connectionHelp(error) ??
        'Die Suche ist gerade nicht erreichbar. Bitte versuche es in einem Moment noch einmal.'}
    </PageError>
  );
}

const SEARCH_EXAMPLE_QUERIES = [
  'Willenserklärung',
  'Anfechtung',
  'Rücktritt',
  'Mittäterschaft',
  'Verwaltungsakt',
];

function SearchEmptyPrompt() {
  // Reads the action once without subscribing, so changes in the store do not render the prompt
  // again.
  const { setQuery } = useSearchPageStore.getState();
  return (
    <PageEmpty
      icon={<Search />}
      title="Wonach suchst du?"
      actions={
        <div className="flex flex-wrap justify-center gap-2">
          {SEARCH_EXAMPLE_QUERIES.map((example) => (
            <Button key={example} variant="subtle" size="sm" onClick={() => setQuery(example)}>
              {example}
            </Button>
          ))}
        </div>
      }
    >
      Fälle, Artikel, Definitionen, Karteikarten, Forum und deine Materialien auf einmal. Zum Beispiel:
    </PageEmpty>
  );
}

function SearchNoResults({ request: { filters, query, tab } }: { request: SearchRequest }) {
  const { resetFilters, setTab } = useSearchPageStore.getState();
  // The query is blanked out so that the filters alone decide the answer.
  const hasFilters = isSearchActive({ filters, query: '' });
  const isOneTab = tab !== 'all';
  return (
    <PageEmpty
      icon={<SearchX />}
      title="Keine Treffer"
      actions={
        (hasFilters || isOneTab) && (
          <div className="flex flex-wrap justify-center gap-2">
            {hasFilters && (
              <Button variant="secondary" size="sm" onClick={resetFilters}>
                Filter zurücksetzen
              </Button>
            )}
            {isOneTab && (
              <Button variant="secondary" size="sm" onClick={() => setTab('all')}>
                In allen Inhalten suchen
              </Button>
            )}
          </div>
        )
      }
    >
      {explainNoResults()}
    </PageEmpty>
  );

  function explainNoResults() {
    // Comes first because the general text advises checking the spelling, which does not help when
    // a filter rules out the whole index.
    if (tab === 'definitions' && isIndexExcludedByFilters('definitions', filters)) {
      return 'Definitionen lassen sich nur nach Rechtsgebiet und Teilgebiet filtern. Entferne den Filter „Thema“ oder setze die Filter zurück.';
    }
    const reasons = [isOneTab && 'in diesem Inhaltstyp', hasFilters && 'mit diesen Filtern'].filter(Boolean);
    // The blank at the end belongs to the phrase, so the sentences below close up without a double
    // space when there is no reason. With both reasons it reads "in diesem Inhaltstyp und mit
    // diesen Filtern ".
    const where = reasons.length > 0 ? `${reasons.join(' und ')} ` : '';
    return query.trim()
      ? `Für „${query.trim()}“ gibt es ${where}keine Treffer. Prüfe die Schreibweise oder versuche einen anderen Begriff.`
      : `Es gibt ${where}keine Inhalte.`;
  }
}
