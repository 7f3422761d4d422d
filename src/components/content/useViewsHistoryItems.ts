/*
 * Turns the paged history of views, which names contents by id, into entries with title, link and
 * area. The titles come from the library's lists, one query for each kind, while forum questions
 * bring theirs along and need only the main categories. Entries are built once all these queries
 * have data.
 */
import { useInfiniteQuery, useQuery } from '@tanstack/react-query';
import type { inferOutput } from '@trpc/tanstack-react-query';
import type { ContentKind } from '@veltrana/shared/library/kinds';
import type { Case } from '@veltrana/shared/library/records';

import type { api } from '@/lib/api';
import { allOf, type Loadable } from '@/lib/api/loadable';
import { forumQuestionPath } from '@/lib/appPaths';
import { getItemPath } from '@/lib/library/libraryPaths';
import { libraryQueries, type ViewedItemType } from '@/lib/library/queries';
import type { ViewsHistoryEntry } from '@/lib/library/viewsHistory';

type VisitedItemsResultPage = inferOutput<typeof api.views.getViewsHistory>;
type VisitedItem = VisitedItemsResultPage['visitedItems'][number];
type Content = Pick<Case, 'id' | 'isLearningPathTest' | 'legalArea' | 'title'>;

/** What the user looked at, of all kinds or of those given. What is gone since then is left out. */
export function useViewsHistoryItems(itemTypes?: readonly ViewedItemType[]) {
  const history = useInfiniteQuery(libraryQueries.viewsHistory(itemTypes));
  // Keyed by kind, so that toEntry can pick the list by an item's type. With satisfies, a kind
  // without a list is a type error.
  const contents = {
    article: useQuery(libraryQueries.articles()),
    case: useQuery(libraryQueries.cases()),
    methodSchool: useQuery(libraryQueries.methodSchool()),
    recentRuling: useQuery(libraryQueries.recentRulings()),
  } satisfies Record<ContentKind, Loadable<readonly Content[]>>;
  const mainCategories = useQuery(libraryQueries.mainCategories());

  // Undefined means that the item is left out of the history.
  function toEntry(item: VisitedItem): ViewsHistoryEntry | undefined {
    const { id, itemId, itemType, viewedAt, forumQuestion } = item;
    if (itemType === 'forumQuestion') {
      if (!forumQuestion) return;
      const { title, legalFieldId } = forumQuestion;
      // A question without a matching category stays in the history, with null as its area.
      const category = mainCategories.data?.find((candidate) => candidate.id === legalFieldId);
      const href = forumQuestionPath({ id: itemId });
      return { id, viewedAt, kind: 'question', title, href, area: category?.mainCategory ?? null };
    }
    // The history has its own name for this one type. The others already match the keys of
    // contents.
    const kind = itemType === 'recentRulingCase' ? 'recentRuling' : itemType;
    const list: readonly Content[] | undefined = contents[kind]?.data; // a newer backend may know more kinds
    const content = list?.find((candidate) => candidate.id === itemId);
    // Leaves out what is no longer in its list, what has no title, and tests of learning paths.
    if (!content?.title || content.isLearningPathTest) return;
    const { legalArea, title } = content;
    const href = getItemPath({ kind, id: itemId });
    return { id, viewedAt, kind, title, href, area: legalArea?.legalAreaName ?? null };
  }

  // The backend names contents by their ids. Without the lists' titles the history would look shorter than it is.
  const all = allOf(history, mainCategories, ...Object.values(contents));
  // The history was passed first, so its pages are at index 0. The inner flatMap drops items
  // without an entry, which can make a page shorter than it was delivered.
  const items = all.data?.[0].pages.flatMap((page) =>
    page.visitedItems.flatMap((item) => toEntry(item) ?? []),
  );
  // The order matters: the joint state overrides that of the history alone, and the entries
  // replace the raw data. Other fields of the history query remain for the caller.
  return { ...history, ...all, data: items };
}
