import { useInfiniteQuery, useQuery } from '@tanstack/react-query';
import type { inferOutput } from '@trpc/tanstack-react-query';
import type { ContentKind } from '@veltrana/shared/library/kinds';
import type { LegalAreaReference } from '@veltrana/shared/library/records';

import type { api } from '@/lib/api';
import { allOf } from '@/lib/api/loadable';
import { forumQuestionPath } from '@/lib/appPaths';
import { getItemPath } from '@/lib/library/libraryPaths';
import { libraryQueries, type ViewedItemType } from '@/lib/library/queries';
import type { ViewsHistoryEntry } from '@/lib/library/viewsHistory';

type VisitedItemsResultPage = inferOutput<typeof api.views.getViewsHistory>;
type VisitedItem = VisitedItemsResultPage['visitedItems'][number];

/** What the user looked at, of all kinds or of those given. What is gone since then is left out. */
export function useViewsHistoryItems(itemTypes?: readonly ViewedItemType[]) {
  const history = useInfiniteQuery(libraryQueries.viewsHistory(itemTypes));
  const articles = useQuery(libraryQueries.articles());
  const cases = useQuery(libraryQueries.cases());
  const rulings = useQuery(libraryQueries.recentRulings());
  const methodSchool = useQuery(libraryQueries.methodSchool());
  const mainCategories = useQuery(libraryQueries.mainCategories());

  function toEntry(item: VisitedItem): ViewsHistoryEntry | undefined {
    const { id, itemId, itemType, viewedAt, forumQuestion } = item;
    const isItem = (content: { id?: string | null }) => content.id === itemId;
    const toContentEntry = (kind: ContentKind, title: string, legalArea?: LegalAreaReference | null) => {
      const href = getItemPath({ kind, id: itemId });
      return { id, viewedAt, kind, title, href, area: legalArea?.legalAreaName ?? null };
    };

    switch (itemType) {
      case 'article': {
        const article = articles.data?.find(isItem);
        if (!article?.title) return;
        return toContentEntry('article', article.title, article.legalArea);
      }
      case 'case': {
        const lawCase = cases.data?.find(isItem);
        if (!lawCase?.title || lawCase.isLearningPathTest) return;
        return toContentEntry('case', lawCase.title, lawCase.legalArea);
      }
      case 'forumQuestion': {
        if (!forumQuestion) return;
        const { title, legalFieldId } = forumQuestion;
        const category = mainCategories.data?.find((candidate) => candidate.id === legalFieldId);
        const href = forumQuestionPath({ id: itemId });
        return { id, viewedAt, kind: 'question', title, href, area: category?.mainCategory ?? null };
      }
      case 'methodSchool':
      case 'recentRulingCase': {
        const isMethodSchool = itemType === 'methodSchool';
        const ruling = (isMethodSchool ? methodSchool : rulings).data?.find(isItem);
        if (!ruling?.title) return;
        return toContentEntry(isMethodSchool ? 'methodSchool' : 'recentRuling', ruling.title);
      }
    }
  }

  // The backend names contents by their ids. Without the lists' titles the history would look shorter than it is.
  const all = allOf(history, articles, cases, rulings, methodSchool, mainCategories);
  const items = all.data?.[0].pages.flatMap((page) =>
    page.visitedItems.flatMap((item) => toEntry(item) ?? []),
  );
  return { ...history, ...all, data: items };
}
