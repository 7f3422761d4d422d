import { focusIfFree } from '@veltrana/design-system/focus-return';
import { isKeyboardInUse } from '@veltrana/design-system/touchFocus';
import { memo, useDeferredValue, useEffect, useRef } from 'react';
import { useShallow } from 'zustand/react/shallow';

import { AppShellPage } from '@/components/app-shell/app-shell';
import {
  PageHeader,
  PageHeaderContent,
  PageHeaderEyebrow,
  PageHeaderTitle,
} from '@/components/app-shell/layout-kit/page-header';
import { FoundCount } from '@/components/page/FoundCount';
import { useIsMobile } from '@/hooks/use-mobile';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { isSearchActive } from '@/lib/search/filters';
import type { SearchRequest } from '@/lib/search/searchResults';
import { useSearchPageStore } from '@/stores/searchPage.store';

import { SearchFilterBar } from './SearchFilterBar';
import { SearchInput } from './SearchInput';
import { SearchResultsView } from './SearchResultsView';
import { useSearchResultCounts, useSearchResults } from './useSearchResults';

/** Looks through everything that the student can read, at once. */
export function SearchPage() {
  usePageTitleUpdate('Suche');
  const request = useSearchPageStore(useShallow(({ filters, query, tab }) => ({ filters, query, tab })));
  // The letter shows at once, whatever its results cost.
  return <SearchScreen request={useDeferredValue(request)} />;
}

const SearchScreen = memo(function SearchScreen({ request }: { request: SearchRequest }) {
  const isMobile = useIsMobile();
  const { fieldRef, resultsRef } = useBeginningOfEachSearch(request, isMobile);
  const counts = useSearchResultCounts(request);
  const results = useSearchResults(request);
  // Numbers of the search before would contradict what is being typed.
  const areCountsCurrent = isSearchActive(request) && !counts.isPlaceholderData && !results.isPlaceholderData;
  const currentCounts = areCountsCurrent ? counts.data : undefined;

  return (
    <AppShellPage width="medium">
      <PageHeader>
        <PageHeaderContent>
          <PageHeaderEyebrow>Suche</PageHeaderEyebrow>
          <PageHeaderTitle>Alle Inhalte durchsuchen</PageHeaderTitle>
          {!isMobile && (
            <div className="mt-4">
              <SearchInput ref={fieldRef} />
            </div>
          )}
        </PageHeaderContent>
      </PageHeader>
      <section ref={resultsRef} aria-label="Suchergebnisse" className="flex scroll-mt-3 flex-col gap-4">
        <SearchFilterBar
          request={request}
          counts={currentCounts}
          field={isMobile && <SearchInput ref={fieldRef} />}
        />
        <FoundCount count={currentCounts?.[request.tab]} />
        <SearchResultsView request={request} results={results} />
      </section>
    </AppShellPage>
  );
});

/** Leads to where a new search begins those who are elsewhere by then. */
function useBeginningOfEachSearch(request: SearchRequest, isMobile: boolean) {
  const fieldRef = useRef<HTMLInputElement>(null);
  const resultsRef = useRef<HTMLElement>(null);
  const shown = useRef(request);

  useEffect(() => {
    if (shown.current === request) return;
    shown.current = request;
    if (!isMobile) {
      // An example, or what helps when nothing was found, goes when it is pressed.
      if (isKeyboardInUse()) focusIfFree(fieldRef.current!);
      return;
    }
    // The field stays in sight, however far somebody has read. The best results are the first.
    const results = resultsRef.current!;
    if (results.getBoundingClientRect().top < 0) results.scrollIntoView({ behavior: 'instant' });
  }, [isMobile, request]);
  return { fieldRef, resultsRef };
}
