import { Button } from '@veltrana/design-system/button';
import {
  DataTable,
  type DataTableColumn,
  DataTableMore,
  useDataTableInstance,
} from '@veltrana/design-system/data-table';
import { ItemGroup } from '@veltrana/design-system/item';
import { APP_SHELL_PAGE_SELECTOR, PAGE_WIDTHS } from '@veltrana/design-system/page-container';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ForumQuestion } from '@veltrana/shared/forum/records';
import { createContext, type ReactNode, use, useMemo, useRef } from 'react';

import { useContainerWidth } from '@/hooks/use-container-width';
import { useForumNames } from '@/lib/forum/subjects';
import { type ForumListColumn, type ForumNames, forumSecondColumnValue } from '@/lib/forum/texts';
import { useBookmarks } from '@/lib/library/queries';

import { ForumStatusBadge } from '../kit/ForumStatusBadge';
import { ForumBookmarkToggle } from './ForumBookmarkToggle';
import { ForumQuestionItem, ForumQuestionItemSkeleton } from './ForumQuestionItem';
import { ForumQuestionTitleCell } from './ForumQuestionTitleCell';
import { useIsNarrowList } from './useIsNarrowList';

type ForumQuestionsTableProps = {
  column: ForumListColumn;
  /** Accessible name. */
  label: string;
  /** Absent while the list loads. */
  questions: readonly ForumQuestion[] | undefined;
  /** Those of the search or filters before. */
  isStale?: boolean;
  hasNextPage: boolean;
  isFetchingNextPage: boolean;
  onLoadMore: () => void;
  /** Instead of no rows. */
  empty: ReactNode;
};

/** As a table where there is room for one, else as a plain list. */
export function ForumQuestionsTable(props: ForumQuestionsTableProps) {
  const { isFetchingNextPage, isStale = false, questions } = props;
  const container = useRef<HTMLDivElement>(null);
  const isNarrow = useIsNarrowList(container);
  const hasAllColumns = useContainerWidth(container, PAGE_WIDTHS['page-xl'], {
    container: APP_SHELL_PAGE_SELECTOR,
  });
  const names = useForumNames();
  const isBookmarked = useIsBookmarked();
  const { column } = props;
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
  const { bookmarks, hasArrived } = useBookmarks('forumQuestion');
  return useMemo(() => {
    const ids = new Set(bookmarks.map(({ resourceId }) => resourceId));
    return (questionId: string) => (hasArrived ? ids.has(questionId) : undefined);
  }, [bookmarks, hasArrived]);
}

/** What all rows share. Cells find it here, so that the columns stay the same and nothing loses the focus. */
type RowContextValue = {
  column: ForumListColumn;
  hasAllColumns: boolean;
  isBookmarked: (questionId: string) => boolean | undefined;
  names: ForumNames;
};
const RowContext = createContext<RowContextValue | null>(null);

function useRowContext() {
  const context = use(RowContext);
  if (!context) throw new Error('Rows stand inside ForumQuestionsTable');
  return context;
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
  if (questions?.length === 0) return empty;
  const skeletons = questions ? (isFetchingNextPage ? NEXT_SKELETONS : []) : FIRST_SKELETONS;

  return (
    <div className="flex flex-col gap-4">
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
          onClick={onLoadMore}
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
  const columns = useMemo(
    () => (hasAllColumns ? [TITLE, SECOND_COLUMNS[column], ...COUNTS, ...END] : [TITLE, ...END]),
    [column, hasAllColumns],
  );
  const table = useDataTableInstance<ForumQuestion>({
    columns,
    data: questions ?? NO_QUESTIONS,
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

type Column = DataTableColumn<ForumQuestion>;

const TITLE: Column = {
  id: 'title',
  header: 'Frage',
  meta: { className: 'w-full max-w-0' },
  cell: function Title({ row }) {
    const { column, hasAllColumns, names } = useRowContext();
    return (
      <ForumQuestionTitleCell
        question={row.original}
        column={column}
        names={names}
        isCompact={!hasAllColumns}
      />
    );
  },
};

const FORUM_SECOND_COLUMN_LABELS: Record<ForumListColumn, string> = {
  area: 'Bereich',
  lastAnswer: 'Letzte Antwort',
  subfield: 'Teilgebiet',
};
const SECOND_COLUMNS = {
  area: secondColumn('area'),
  lastAnswer: secondColumn('lastAnswer'),
  subfield: secondColumn('subfield'),
};

function secondColumn(column: ForumListColumn): Column {
  return {
    id: column,
    header: FORUM_SECOND_COLUMN_LABELS[column],
    meta: { className: 'whitespace-nowrap' },
    cell: function Second({ row }) {
      const { names } = useRowContext();
      return (
        forumSecondColumnValue(row.original, column, names) ?? (
          <span className="text-muted-foreground">–</span>
        )
      );
    },
  };
}

const COUNT_CELLS = { className: 'text-right tabular-nums' };
const COUNTS: Column[] = [
  { accessorKey: 'answersCount', header: 'Antworten', meta: COUNT_CELLS },
  { accessorKey: 'upvotesCount', header: 'Upvotes', meta: COUNT_CELLS },
];

const END: Column[] = [
  {
    id: 'status',
    header: 'Status',
    cell: ({ row }) => <ForumStatusBadge className="flex" status={row.original.status} />,
  },
  {
    id: 'bookmark',
    header: () => <span className="sr-only">Merken</span>,
    meta: { className: 'text-right' },
    cell: function BookmarkCell({ row }) {
      const { isBookmarked } = useRowContext();
      const { id, title } = row.original;
      return <ForumBookmarkToggle questionId={id} questionTitle={title} isBookmarked={isBookmarked(id)} />;
    },
  },
];
