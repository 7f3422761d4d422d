import { type FetchQueryOptions, type QueryClient, useQueries } from '@tanstack/react-query';
import { attachTopicsToLegalAreas } from '@veltrana/shared/library/mainCategory';

import { IF_MISSING } from '@/lib/api';
import { allOf } from '@/lib/api/loadable';
import { onceFor } from '@/utils/onceFor';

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

/** The library as the backend tells it, once all of its answers are there. */
export function useLibraryCatalog(): LibraryState {
  const { data, isError, refetch } = useAnswers();
  if (data) return toLibrary(...data);
  return isError ? { status: 'error', retry: () => void refetch() } : { status: 'pending' };
}

function useAnswers() {
  return allOf(...useQueries({ queries: catalogQueries() }));
}
type Answers = NonNullable<ReturnType<typeof useAnswers>['data']>;

const toLibrary = onceFor(
  (
    ...[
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
    ]: Answers
  ): LibraryState => ({
    status: 'success',
    catalog: buildLibraryCatalog({
      articles: withArticleReadFilterable(articles, readArticles, seenArticles),
      cases: withCaseProgressFilterable(cases, casesProgress),
      legalAreasWithTopics: attachTopicsToLegalAreas(topics, legalAreas),
      mainCategories,
      methodSchoolCases,
      recentRulingCases,
      rulingProgress,
    }),
  }),
);
