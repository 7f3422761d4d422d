/*
 * Shows forum questions as a data table, or as a plain list when the page is narrow. The outer
 * component measures its own container, gathers what the rows share into one context value and
 * picks the layout. Both layouts read that context through useRowContext, so they work only
 * beneath its provider. Undefined questions mean a first load and bring placeholders, while an
 * empty array brings the caller's empty content. Fetching further pages is left to the caller, who
 * is asked through onLoadMore.
 */
import { Button } from '@veltrana/design-system/button';
import { DataTable, DataTableMore, useDataTableInstance } from '@veltrana/design-system/data-table';
import { useFocusOnNewItems } from '@veltrana/design-system/focus-return';
import { ItemGroup } from '@veltrana/design-system/item';
import { PAGE_WIDTHS } from '@veltrana/design-system/page-container';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ForumQuestion } from '@veltrana/shared/forum/records';
import { type ReactNode, useMemo, useRef } from 'react';

import { useHasPageWidth, useIsNarrowPage } from '@/hooks/usePageWidth';
import { useForumNames } from '@/lib/forum/subjects';
import type { ForumListColumn } from '@/lib/forum/texts';
import { useBookmarks } from '@/lib/library/queries';

import { ForumQuestionItem, ForumQuestionItemSkeleton } from './ForumQuestionItem';
import { questionColumns } from './questionColumns';
import { RowContext, useRowContext } from './rowContext';

type ForumQuestionsTableProps = {
  column: ForumListColumn;
  /** Accessible name. */
  label: string;
  /** Absent while the list loads. */
  questions: readonly ForumQuestion[] | undefined;
  /** Those of the search or filters before. */
  isStale?: boolean;
  hasNextPage: boolean;
  /**
   * Drives the button's loading state, the extra placeholders of the list and aria-busy.
   */
  isFetchingNextPage: boolean;
  onLoadMore: () => void;
  /** Instead of no rows. */
  empty: ReactNode;
};

/** As a table where there is room for one, else as a plain list. */
export function ForumQuestionsTable(props: ForumQuestionsTableProps) {
  const { isFetchingNextPage, isStale = false, questions } = props;
  const container = useRef<HTMLDivElement>(null);
  const isNarrow = useIsNarrowPage(container);
  // A second, wider threshold: below it the table stays a table but drops its middle columns.
  const hasAllColumns = useHasPageWidth(container, PAGE_WIDTHS['page-xl']);
  const names = useForumNames();
  const isBookmarked = useIsBookmarked();
  const { column } = props;
  // Memoised because a new object on each render would make every reader of the context render
  // again, even when none of the four values had changed.
  const context = useMemo(
    () => ({ column, hasAllColumns, isBookmarked, names }),
    [column, hasAllColumns, isBookmarked, names],
  );

  return (
    <div
      ref={container}
      aria-busy={!questions || isStale || isFetchingNextPage}
      className={mergeClassNames('transition-opacity', isStale && 'opacity-60')}
    >
      <RowContext value={context}>{isNarrow ? <ItemList {...props} /> : <Table {...props} />}</RowContext>
    </div>
  );
}

/** Undecided until the bookmarks have come. */
function useIsBookmarked() {
  // Until hasArrived is true the lookup answers undefined rather than false, so a row can tell
  // "not known yet" from "not bookmarked". The function is renewed only with the bookmarks or
  // their arrival, and that in turn renews the row context.
  const { bookmarks, hasArrived } = useBookmarks('forumQuestion');
  return useMemo(() => {
    const ids = new Set(bookmarks.map(({ resourceId }) => resourceId));
    return (questionId: string) => (hasArrived ? ids.has(questionId) : undefined);
  }, [bookmarks, hasArrived]);
}

// ————— List —————

const FIRST_SKELETONS = ['1', '2', '3', '4', '5', '6'];
const NEXT_SKELETONS = FIRST_SKELETONS.slice(0, 3);

function ItemList({
  empty,
  hasNextPage,
  isFetchingNextPage,
  label,
  onLoadMore,
  questions,
}: ForumQuestionsTableProps) {
  const { column, isBookmarked, names } = useRowContext();
  const list = useRef<HTMLDivElement>(null);
  // Has to stand above the early return for an empty list, since hooks must run in the same order
  // on every render. While loading, the count it gets is 0.
  const awaitQuestions = useFocusOnNewItems(list, '[data-question-id] a', questions?.length ?? 0);
  if (questions?.length === 0) return empty;
  // Six placeholders on the first load, three below the existing items while a next page is on its
  // way, otherwise none.
  const skeletons = questions ? (isFetchingNextPage ? NEXT_SKELETONS : []) : FIRST_SKELETONS;

  return (
    <div ref={list} className="flex flex-col gap-4">
      <ItemGroup aria-label={label}>
        {questions?.map((question) => (
          <ForumQuestionItem
            key={question.id}
            question={question}
            column={column}
            names={names}
            isBookmarked={isBookmarked(question.id)}
          />
        ))}
        {skeletons.map((key) => (
          <ForumQuestionItemSkeleton key={key} />
        ))}
      </ItemGroup>
      {questions && hasNextPage && (
        <Button
          type="button"
          variant="secondary"
          loading={isFetchingNextPage}
          onClick={({ currentTarget }) => {
            // Told of the press before the request starts, while the list still has its old
            // length.
            awaitQuestions(currentTarget);
            onLoadMore();
          }}
          className="self-center"
        >
          Mehr laden
        </Button>
      )}
    </div>
  );
}

// ————— Table —————

const NO_QUESTIONS: ForumQuestion[] = [];

function Table({
  column,
  empty,
  hasNextPage,
  isFetchingNextPage,
  label,
  onLoadMore,
  questions,
}: ForumQuestionsTableProps) {
  const { hasAllColumns } = useRowContext();
  const columns = useMemo(() => questionColumns(column, hasAllColumns), [column, hasAllColumns]);
  // While loading, data is the one shared empty array. A literal [] here would be a new reference
  // on each render and look like new data to the table.
  const table = useDataTableInstance<ForumQuestion>({
    columns,
    data: questions ?? NO_QUESTIONS,
    // Rows go by question id and not by position, so a row stays the same row when the order
    // changes or pages are added.
    getRowId: ({ id }) => id,
  });

  return (
    <DataTable
      table={table}
      label={label}
      loading={!questions}
      empty={empty}
      footer={
        questions &&
        hasNextPage && (
          <DataTableMore loading={isFetchingNextPage} onClick={onLoadMore}>
            Mehr laden
          </DataTableMore>
        )
      }
    />
  );
}
