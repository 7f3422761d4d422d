import { type FetchQueryOptions, type QueryClient, useQueries } from '@tanstack/react-query';
import { attachTopicsToLegalAreas } from '@veltrana/shared/library/mainCategory';
import { useMemo } from 'react';

import { IF_MISSING } from '@/lib/api';

import { buildLibraryCatalog, type LibraryCatalog } from './catalog';
import { withArticleReadFilterable, withCaseProgressFilterable } from './contentProgress';
import { libraryQueries } from './queries';

export type LibraryState =
  | { status: 'pending' }
  | { status: 'error'; retry: () => void }
  | { status: 'success'; catalog: LibraryCatalog };

const catalogQueries = () =>
  [
    libraryQueries.cases(),
    libraryQueries.articles(),
    libraryQueries.mainCategories(),
    libraryQueries.legalAreas(),
    libraryQueries.topics(),
    libraryQueries.recentRulings(),
    libraryQueries.methodSchool(),
    libraryQueries.casesProgress(),
    libraryQueries.rulingsProgress(),
    libraryQueries.readArticles(),
    libraryQueries.seenArticles(),
  ] as const;

/** For a loader: what is missing is on its way before the library is drawn. */
export function askForCatalog(client: QueryClient) {
  for (const query of [...catalogQueries(), libraryQueries.bookmarks()]) {
    void client.prefetchQuery({ ...query, ...IF_MISSING } as FetchQueryOptions);
  }
}

/** The library as the backend tells it, in eleven answers. It is built anew only when one of them changes. */
export function useLibraryCatalog(): LibraryState {
  const results = useQueries({ queries: catalogQueries() });
  const [
    { data: cases },
    { data: articles },
    { data: mainCategories },
    { data: legalAreas },
    { data: topics },
    { data: recentRulingCases },
    { data: methodSchoolCases },
    { data: casesProgress },
    { data: rulingProgress },
    { data: readArticles },
    { data: seenArticles },
  ] = results;

  const success = useMemo((): LibraryState | null => {
    if (
      !cases ||
      !articles ||
      !mainCategories ||
      !legalAreas ||
      !topics ||
      !recentRulingCases ||
      !methodSchoolCases ||
      !casesProgress ||
      !rulingProgress ||
      !readArticles ||
      !seenArticles
    )
      return null;
    const catalog = buildLibraryCatalog({
      articles: withArticleReadFilterable(articles, readArticles, seenArticles),
      cases: withCaseProgressFilterable(cases, casesProgress),
      legalAreasWithTopics: attachTopicsToLegalAreas(topics, legalAreas),
      mainCategories,
      methodSchoolCases,
      recentRulingCases,
      rulingProgress,
    });
    return { status: 'success', catalog };
  }, [
    cases,
    articles,
    mainCategories,
    legalAreas,
    topics,
    recentRulingCases,
    methodSchoolCases,
    casesProgress,
    rulingProgress,
    readArticles,
    seenArticles,
  ]);
  if (success) return success;

  const failed = results.filter(({ isError }) => isError);
  if (failed.length === 0) return { status: 'pending' };
  return { status: 'error', retry: () => failed.forEach(({ refetch }) => void refetch()) };
}
