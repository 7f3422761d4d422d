import {
  InputGroup,
  InputGroupAddon,
  InputGroupButton,
  InputGroupInput,
} from '@veltrana/design-system/input-group';
import { Search, X } from 'lucide-react';
import { type KeyboardEvent, type RefObject, useEffect, useRef } from 'react';

import { useIsMobile } from '@/hooks/use-mobile';
import { queryClient } from '@/lib/api';
import { logSearchQueryWhenSettled } from '@/lib/search/logSearchQueryWhenSettled';
import { useLogSearchQuery } from '@/lib/search/mutations';
import { searchCountsQueryKey, type SearchResultCounts } from '@/lib/search/searchResults';
import { useSearchPageStore } from '@/stores/searchPage.store';

export function SearchInput({ ref }: { ref: RefObject<HTMLInputElement | null> }) {
  const isMobile = useIsMobile();
  const query = useSearchPageStore((state) => state.query);
  const setQuery = useSearchPageStore((state) => state.setQuery);
  const { mutate: log } = useLogSearchQuery();
  const cancelLog = useRef(() => {});

  // The last search is still there, and gives way to the first letter.
  useEffect(() => {
    ref.current?.focus();
    ref.current?.select();
    return () => cancelLog.current();
  }, [ref]);

  function change(text: string) {
    cancelLog.current();
    setQuery(text);
    if (text.trim() === '') return;
    cancelLog.current = logSearchQueryWhenSettled({
      read: () => readSettledSearch(text),
      subscribe: (check) => queryClient.getQueryCache().subscribe(check),
      log,
    });
  }

  function handleKey(event: KeyboardEvent<HTMLInputElement>) {
    if (event.key === 'Escape' && query !== '') change('');
    if (event.key === 'Enter' && isMobile) event.currentTarget.blur(); // closes the keyboard on the screen
  }

  return (
    <InputGroup>
      <InputGroupAddon>
        <Search />
      </InputGroupAddon>
      <InputGroupInput
        ref={ref}
        type="search"
        aria-label="Suche"
        placeholder="Fälle, Artikel, Definitionen, Forum und deine Materialien durchsuchen"
        autoComplete="off"
        autoCorrect="off"
        enterKeyHint="search"
        value={query}
        onChange={(event) => change(event.target.value)}
        onKeyDown={handleKey}
      />
      {query !== '' && (
        <InputGroupAddon align="inline-end">
          <InputGroupButton
            aria-label="Suche leeren"
            onClick={() => {
              change('');
              ref.current?.focus();
            }}
          >
            <X />
          </InputGroupButton>
        </InputGroupAddon>
      )}
    </InputGroup>
  );
}

/** What the platform learns of a search, once its counts are there. */
function readSettledSearch(text: string) {
  const { filters, query, tab } = useSearchPageStore.getState();
  if (query !== text) return 'unavailable';
  const counts = queryClient.getQueryState<SearchResultCounts>(searchCountsQueryKey({ filters, query }));
  if (counts?.status === 'error') return 'unavailable';
  if (!counts?.data || counts.fetchStatus !== 'idle') return 'pending';
  if (!counts.data.knownTabs[tab]) return 'unavailable';
  return { filters, query, resultsCount: counts.data[tab], resultsKnown: true as const, tab };
}
