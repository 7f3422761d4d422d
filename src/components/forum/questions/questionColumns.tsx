/*
 * Defines the columns of the question table and picks those that fit. The definitions are built
 * once when the module loads, and whatever varies between renders reaches the cells through
 * useRowContext, so the table must stand inside RowContext. Only the second column depends on the
 * kind of list.
 */
import type { DataTableColumn } from '@veltrana/design-system/data-table';
import type { ForumQuestion } from '@veltrana/shared/forum/records';

import { usePassingTime } from '@/hooks/usePassingTime';
import { type ForumListColumn, forumSecondColumnValue } from '@/lib/forum/texts';

import { ForumStatusBadge } from '../kit/ForumStatusBadge';
import { ForumBookmarkToggle } from './ForumBookmarkToggle';
import { ForumQuestionTitleCell } from './ForumQuestionTitleCell';
import { useRowContext } from './rowContext';

type Column = DataTableColumn<ForumQuestion>;

/** A table without room for all of them has the first and the last. */
export function questionColumns(second: ForumListColumn, hasAllColumns: boolean) {
  return hasAllColumns ? [TITLE, SECOND_COLUMNS[second], ...COUNTS, ...END] : [TITLE, ...END];
}

const TITLE: Column = {
  id: 'title',
  header: 'Frage',
  meta: { className: 'w-full max-w-0' },
  // Cells that call hooks are functions with capitalised names, as React components are. The title
  // is told to be compact when the second column and the counts are missing.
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
/**
 * Evaluated on load, so the labels have to be defined above. The function secondColumn is hoisted
 * and may follow.
 */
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
    // The dash appears only for null or undefined; an empty string would be shown as it is.
    cell: function Second({ row }) {
      usePassingTime();
      const { names } = useRowContext();
      return (
        forumSecondColumnValue(row.original, column, names) ?? (
          <span className="text-muted-foreground">–</span>
        )
      );
    },
  };
}

/**
 * Digits of equal width, aligned right, let the counts line up from row to row.
 */
const COUNT_CELLS = { className: 'text-right tabular-nums' };
const COUNTS: Column[] = [
  { accessorKey: 'answersCount', header: 'Antworten', meta: COUNT_CELLS },
  { accessorKey: 'upvotesCount', header: 'Upvotes', meta: COUNT_CELLS },
];

const END: Column[] = [
  {
    id: 'status',
    header: 'Status',
    meta: { className: 'min-w-32' },
    cell: ({ row }) => <ForumStatusBadge className="flex" status={row.original.status} />,
  },
  {
    id: 'bookmark',
    // The column has no visible heading, but screen readers still get a name for it.
    header: () => <span className="sr-only">Merken</span>,
    meta: { className: 'text-right' },
    // The answer may be undefined while the bookmarks load, and it is passed on as such.
    cell: function BookmarkCell({ row }) {
      const { isBookmarked } = useRowContext();
      const { id, title } = row.original;
      return <ForumBookmarkToggle questionId={id} questionTitle={title} isBookmarked={isBookmarked(id)} />;
    },
  },
];
