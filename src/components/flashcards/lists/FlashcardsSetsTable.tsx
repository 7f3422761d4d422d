import { Link } from '@tanstack/react-router';
import { Badge } from '@veltrana/design-system/badge';
import { type DataTableColumn, TableRowLink } from '@veltrana/design-system/data-table';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { withSoftHyphens } from '@veltrana/design-system/soft-hyphens';
import type { FlashcardsSetOverviewItem } from '@veltrana/shared/flashcards/records';
import { Clock, Layers } from 'lucide-react';
import { createContext, memo, type ReactNode, useMemo, useRef } from 'react';

import { RowActions } from '@/components/page/RowActions';
import { useContextAndErrorIfNull } from '@/hooks/useContextAndErrorIfNull';
import { useLatest } from '@/hooks/useLatest';
import { useIsNarrowPage } from '@/hooks/usePageWidth';
import { firstStepsHint } from '@/lib/guidance/first-steps/firstStepsHint';

import type { PagedList } from '../../page/ListEnd';
import { SetFavouriteStar } from '../sets/SetFavouriteStar';
import { SetReviewChooser } from '../sets/SetReview';
import { SetTreePosition } from '../sets/SetTreePosition';
import { type ListSelection, ListTable, selectionColumn, tagsColumn } from './ListTable';

type SetItem = FlashcardsSetOverviewItem;

type FlashcardsSetsTableProps = {
  items: SetItem[];
  /** Accessible name. */
  label: string;
  loading: boolean;
  loadingRows?: number;
  empty: ReactNode;
  /** What can be done with a set. */
  menu: (set: SetItem) => ReactNode;
  paging?: PagedList;
  selection?: ListSelection;
  isFiltered?: boolean;
  /** The rows matched the filters before. */
  isStale?: boolean;
  /** In the trash a set has no page, and nothing to learn. */
  isInBin?: boolean;
};

const COMPACT_BELOW = 800;

export function FlashcardsSetsTable({ menu, isInBin = false, ...table }: FlashcardsSetsTableProps) {
  const container = useRef<HTMLDivElement>(null);
  const isCompact = useIsNarrowPage(container, COMPACT_BELOW);
  const getMenu = useLatest(menu);
  const context = useMemo(() => ({ getMenu, isCompact, isInBin }), [getMenu, isCompact, isInBin]);

  const hasSelection = table.selection !== undefined;
  const columns = useMemo(
    () => [...(hasSelection ? [SELECT] : []), NAME, CARDS, ...(isInBin ? [] : [TO_LEARN]), TAGS, ACTIONS],
    [hasSelection, isInBin],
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
  loadingMore: 'Weitere Sets werden geladen',
  moreFailed: 'Weitere Sets konnten nicht geladen werden',
  noHits: 'Keine Sets gefunden',
};

type RowContextValue = {
  getMenu: () => FlashcardsSetsTableProps['menu'];
  isCompact: boolean;
  isInBin: boolean;
};
const RowContext = createContext<RowContextValue | null>(null);

// ————— Columns —————

type Column = DataTableColumn<SetItem>;

const SELECT = selectionColumn<SetItem>(({ name }) => name);

const NAME: Column = {
  id: 'name',
  header: 'Set',
  meta: { className: 'w-full max-w-0 min-w-40' },
  cell: ({ row }) => <NameCell set={row.original} />,
};

const CARDS: Column = {
  id: 'cards',
  header: 'Karten',
  meta: { className: 'hidden text-right tabular-nums @page-md/page:table-cell' },
  cell: ({ row }) => row.original.totalCardsCount,
};

const TO_LEARN: Column = {
  id: 'toLearn',
  header: 'Zu lernen',
  meta: { className: 'hidden min-w-40 @page-md/page:table-cell' },
  cell: ({ row }) => <SetToLearnBadges set={row.original} />,
};

const TAGS = tagsColumn<SetItem>();

const ACTIONS: Column = {
  id: 'actions',
  header: () => <span className="sr-only">Aktionen</span>,
  cell: ({ row }) => <ActionsCell set={row.original} />,
};

const NameCell = memo(function NameCell({ set }: { set: SetItem }) {
  const { isInBin } = useContextAndErrorIfNull(RowContext);
  const { id, name } = set;
  return (
    <div className="flex items-center gap-3 py-2">
      <IconChip size="sm" label="Set">
        <Layers />
      </IconChip>
      <div className="flex min-w-0 flex-col gap-1">
        {isInBin ? (
          <span className="font-medium wrap-anywhere">{name}</span>
        ) : (
          <div className="flex min-w-0 items-center gap-1">
            <TableRowLink asChild className="min-w-0 font-medium wrap-anywhere hyphens-auto">
              <Link
                to="/flashcards/sets/$setId"
                params={{ setId: id }}
                aria-label={name}
                {...firstStepsHint('flashcard-set-open')}
              >
                {withSoftHyphens(name)}
              </Link>
            </TableRowLink>
            <SetTreePosition setId={id} setName={name} />
          </div>
        )}
        {!isInBin && (
          <div className="@page-md/page:hidden flex flex-wrap gap-1 empty:hidden">
            <SetToLearnBadges hideNone set={set} />
          </div>
        )}
      </div>
    </div>
  );
});

const ActionsCell = memo(function ActionsCell({ set }: { set: SetItem }) {
  const { getMenu, isCompact, isInBin } = useContextAndErrorIfNull(RowContext);
  const { id, name } = set;
  return (
    <div className="cramped:flex-col cramped:py-2 flex items-center justify-end gap-1 max-lg:gap-2">
      {!isInBin && (
        <>
          <SetReviewChooser
            {...set}
            inRow
            iconOnly={isCompact}
            variant="secondary"
            setId={id}
            setTitle={name}
          />
          <SetFavouriteStar setId={id} className="z-10" />
        </>
      )}
      <RowActions label={`Mehr zu ${name}`}>{() => getMenu()(set)}</RowActions>
    </div>
  );
});

type SetToLearnBadgesProps = {
  set: Pick<SetItem, 'dueCardsCount' | 'unlearnedCardsCount'>;
  /** Leaves nothing behind when there is nothing to learn. */
  hideNone?: boolean;
};

export function SetToLearnBadges({
  set: { dueCardsCount, unlearnedCardsCount },
  hideNone = false,
}: SetToLearnBadgesProps) {
  if (dueCardsCount === 0 && unlearnedCardsCount === 0) {
    return hideNone ? null : <span className="text-muted-foreground">–</span>;
  }
  return (
    <span className="flex flex-wrap gap-1">
      {dueCardsCount > 0 && (
        <Badge variant="apricot">
          <Clock aria-hidden />
          {dueCardsCount} fällig
        </Badge>
      )}
      {unlearnedCardsCount > 0 && <Badge>{unlearnedCardsCount} neu</Badge>}
    </span>
  );
}
