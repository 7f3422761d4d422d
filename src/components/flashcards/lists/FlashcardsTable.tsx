import { type DataTableColumn, TableRowLink } from '@veltrana/design-system/data-table';
import { PAGE_WIDTHS } from '@veltrana/design-system/page-container';
import type { FlashcardOverviewItem } from '@veltrana/shared/flashcards/records';
import { createContext, memo, type ReactNode, useMemo, useRef } from 'react';

import { RowActions } from '@/components/page/RowActions';
import { useContextAndErrorIfNull } from '@/hooks/useContextAndErrorIfNull';
import { useLatest } from '@/hooks/useLatest';
import { useHasPageWidth } from '@/hooks/usePageWidth';
import { getFlashcardPlainPreview } from '@/lib/flashcards/plainPreview';

import type { PagedList } from '../../page/ListEnd';
import { FlashcardDueBadge, FlashcardLearningStateBadge, FlashcardTypeChip } from '../card/FlashcardBadges';
import { FlashcardContentPreview } from '../card/FlashcardContentPreview';
import { FlashcardSetLinks, FlashcardSetsPopover } from '../card/FlashcardSetLinks';
import { LinkedContentLabel } from '../card/LinkedContentLabel';
import { type ListSelection, ListTable, selectionColumn, tagsColumn } from './ListTable';

type Card = FlashcardOverviewItem;

type FlashcardsTableProps = {
  items: Card[];
  /** Accessible name. */
  label: string;
  loading: boolean;
  empty: ReactNode;
  paging: PagedList;
  /** What can be done with a card. */
  menu: (card: Card) => ReactNode;
  /** With it, all of a row can be pressed. */
  onOpen?: (card: Card) => void;
  selection?: ListSelection;
  isFiltered?: boolean;
  /** The rows matched the filters before. */
  isStale?: boolean;
  /** In the trash nothing falls due. */
  isInBin?: boolean;
  showSets?: boolean;
};

export function FlashcardsTable({
  menu,
  onOpen,
  isInBin = false,
  showSets = true,
  ...table
}: FlashcardsTableProps) {
  const container = useRef<HTMLDivElement>(null);
  // Not by style rules alone: links and popovers that nobody sees would slow every row down.
  const hasRoomForSets = useHasPageWidth(container, PAGE_WIDTHS['page-lg']);
  const hasSetsColumn = showSets && hasRoomForSets;
  const getHandlers = useLatest({ menu, onOpen });
  const canOpen = onOpen !== undefined;
  const context = useMemo(
    () => ({ canOpen, getHandlers, hasSetsColumn, isInBin }),
    [canOpen, getHandlers, hasSetsColumn, isInBin],
  );
  const hasSelection = table.selection !== undefined;
  const columns = useMemo(
    () => [
      ...(hasSelection ? [SELECT] : []),
      CARD,
      ...(hasSetsColumn ? [SETS] : []),
      TAGS,
      ...(isInBin ? [] : [DUE]),
      ACTIONS,
    ],
    [hasSelection, hasSetsColumn, isInBin],
  );

  return (
    <div ref={container}>
      <RowContext value={context}>
        <ListTable {...table} columns={columns} texts={TEXTS} />
      </RowContext>
    </div>
  );
}

const TEXTS = {
  loadingMore: 'Weitere Karten werden geladen',
  moreFailed: 'Weitere Karten konnten nicht geladen werden',
  noHits: 'Keine Karten gefunden',
};

type RowContextValue = {
  canOpen: boolean;
  hasSetsColumn: boolean;
  isInBin: boolean;
  getHandlers: () => Pick<FlashcardsTableProps, 'menu' | 'onOpen'>;
};
const RowContext = createContext<RowContextValue | null>(null);

// ————— Columns —————

type Column = DataTableColumn<Card>;

const SELECT = selectionColumn<Card>(({ content }) => getFlashcardPlainPreview(content) || 'Karte');

const CARD: Column = {
  id: 'card',
  header: 'Karte',
  meta: { className: 'w-full max-w-0 min-w-40' },
  cell: ({ row }) => <CardCell card={row.original} />,
};

const SETS: Column = {
  id: 'sets',
  header: 'Sets',
  meta: { className: 'min-w-44 max-w-56' },
  cell: ({ row }) => <FlashcardSetLinks sets={row.original.sets} />,
};

const TAGS = tagsColumn<Card>();

const DUE: Column = {
  id: 'due',
  header: 'Fällig',
  meta: { className: 'hidden min-w-27 @page-sm/page:table-cell' },
  cell: ({ row }) => <FlashcardDueBadge due={row.original.review?.due} />,
};

const ACTIONS: Column = {
  id: 'actions',
  header: () => <span className="sr-only">Aktionen</span>,
  cell: ({ row }) => <ActionsCell card={row.original} />,
};

/** Ticking one card leaves the others as they are. */
const CardCell = memo(function CardCell({ card }: { card: Card }) {
  const { canOpen, getHandlers, hasSetsColumn, isInBin } = useContextAndErrorIfNull(RowContext);
  const { content, review, sets } = card;

  return (
    <div className="flex gap-3 py-3">
      <FlashcardTypeChip type={content.type} />
      <div className="flex min-w-0 flex-1 flex-col pt-1">
        {canOpen && (
          <TableRowLink asChild>
            <button
              type="button"
              aria-label={getFlashcardPlainPreview(content) || 'Ohne Text'}
              onClick={() => getHandlers().onOpen?.(card)}
            />
          </TableRowLink>
        )}
        <FlashcardContentPreview content={content} inLink={canOpen} lines={2} />
        <div className="flex flex-wrap items-center gap-x-3 *:mt-1">
          <FlashcardLearningStateBadge state={review?.state} />
          {!isInBin && (
            <span className="@page-sm/page:hidden text-sm">
              <FlashcardDueBadge due={review?.due} />
            </span>
          )}
          {!hasSetsColumn && <FlashcardSetsPopover sets={sets} />}
          <LinkedContentLabel {...card} />
        </div>
      </div>
    </div>
  );
});

const ActionsCell = memo(function ActionsCell({ card }: { card: Card }) {
  const { getHandlers } = useContextAndErrorIfNull(RowContext);
  return <RowActions label="Mehr zur Karte">{() => getHandlers().menu(card)}</RowActions>;
});
