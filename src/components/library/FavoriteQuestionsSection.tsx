/*
 * Shows the bookmarked forum questions as a section with a count, a list of links and a button for
 * further pages. Two queries take the same ids: one loads the questions page by page, the other
 * asks for their number, and the heading's count is worked out from both. The list query also
 * decides whether the section appears at all, and drives the loading, failure and next-page
 * states.
 */
import { keepPreviousData, useInfiniteQuery } from '@tanstack/react-query';
import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { ItemGroup, LinkedItem } from '@veltrana/design-system/item';
import { MessagesSquare } from 'lucide-react';

import { NextPageError } from '@/components/page/ListEnd';
import { Loaded } from '@/components/page/Loaded';
import { PageLoading } from '@/components/page/PageLoading';
import { forumQueries } from '@/lib/forum/queries';
import { resolveForumFavoritesCount } from '@/lib/library/bookmarkCounts';
import { useForumQuestionsCount } from '@/lib/library/queries';

import { LibraryLoadError } from './frame/LibraryScreen';
import { LibrarySection } from './frame/LibrarySection';

const FAVORITE_QUESTIONS_PAGE_SIZE = 50;

/** The bookmarked questions of the forum. Those that are gone are left out, and with the last one the section. */
export function FavoriteQuestionsSection({ questionIds }: { questionIds: readonly string[] }) {
  const list = useFavoriteQuestions(questionIds);
  const { data: found } = useForumQuestionsCount({ questionIds });
  // While no page has arrived the loaded count falls back to 0, so `isListPending` is passed along
  // to tell "not known yet" from "none".
  const count = resolveForumFavoritesCount({
    isListPending: list.data === undefined,
    countForIds: found?.count,
    hasNextPage: list.hasNextPage,
    loadedCount: list.data?.length ?? 0,
  });
  // Only a loaded, empty list hides the section: while data is undefined the comparison is false,
  // so loading and failure still show. An empty page with another one behind it also keeps the
  // section, and with it the button that fetches on.
  if (list.data?.length === 0 && !list.hasNextPage) return null;

  return (
    <section aria-labelledby="library-favorites-forum">
      <LibrarySection id="library-favorites-forum" title="Forumsfragen" count={count} />
      <Loaded
        query={list}
        loading={<PageLoading height="h-24" />}
        failure={(retry) => (
          <LibraryLoadError title="Deine Forumsfragen konnten nicht geladen werden" {...retry} />
        )}
      >
        {(questions) => (
          <div className="flex flex-col items-start gap-4">
            <ItemGroup aria-label="Gemerkte Forumsfragen" className="w-full">
              {questions.map((question) => (
                <FavoriteQuestionRow key={question.id} {...question} />
              ))}
            </ItemGroup>
            <NextPageError list={list} />
            {list.hasNextPage && !list.isFetchNextPageError && (
              <Button
                type="button"
                variant="secondary"
                size="sm"
                loading={list.isFetchingNextPage}
                onClick={() => void list.fetchNextPage()}
              >
                Weitere anzeigen
              </Button>
            )}
          </div>
        )}
      </Loaded>
    </section>
  );
}

function useFavoriteQuestions(questionIds: readonly string[]) {
  // The ids are copied because the parameter is a readonly array.
  return useInfiniteQuery({
    ...forumQueries.questions({
      limit: FAVORITE_QUESTIONS_PAGE_SIZE,
      sort: 'newest',
      view: { type: 'ids', questionIds: [...questionIds] },
    }),
    placeholderData: keepPreviousData, // while another bookmark comes or goes
    // Flattens the pages, so `list.data` is one array of questions and its length counts
    // questions, not pages: pages of 50 and 12 give 62.
    select: ({ pages }) => pages.flatMap(({ questions }) => questions),
  });
}

function FavoriteQuestionRow({ id, title }: { id: string; title: string }) {
  return (
    <LinkedItem
      media={
        <IconChip size="compact" tone="mustard">
          <MessagesSquare />
        </IconChip>
      }
      link={
        <Link to="/forum/$questionId" params={{ questionId: id }}>
          {title}
        </Link>
      }
      lines={3}
    />
  );
}
