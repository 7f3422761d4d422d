/*
 * Shows sample flashcards in the design system's data table, with sorting and, on request, a
 * column for selecting rows. sampleCards makes the data by arithmetic alone, so the same count
 * gives the same cards each time. CardTable keeps sorting and selection as state, hands the table
 * rows that are already in order, and passes the remaining props straight through to DataTable.
 */
import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import {
  createSelectionColumn,
  DataTable,
  type DataTableColumn,
  SortableColumnHeader,
  TableRowLink,
  useDataTableInstance,
} from '@veltrana/design-system/data-table';
import { Ellipsis } from 'lucide-react';
import { type ComponentProps, useMemo, useState } from 'react';

type Card = {
  id: string;
  question: string;
  area: string;
  /**
   * Milliseconds since 1970; the column formats it as a day.
   */
  due: number;
  level: 'gut' | 'unsicher' | 'neu';
};

const QUESTIONS = [
  'Wann ist ein Vertrag nach § 311b Abs. 1 BGB formnichtig?',
  'Grundstücksverkehrsgenehmigungszuständigkeitsübertragungsverordnung: Worum geht es?',
  'Definiere den Begriff der Willenserklärung.',
  'Welche Voraussetzungen hat die Anfechtung wegen arglistiger Täuschung?',
  'Was unterscheidet Besitz und Eigentum?',
  'Wie wird der objektive Tatbestand des Diebstahls geprüft?',
  'Was unterscheidet Besitz und Eigentum?',
];
const AREAS = ['Zivilrecht', 'Strafrecht', 'Öffentliches Recht'];
const LEVELS = ['gut', 'unsicher', 'neu'] as const;
const TONES = { gut: 'clover', unsicher: 'apricot', neu: 'neutral' } as const;
const DAY = 86_400_000;

/**
 * Card 8, for example, repeats the second question behind "Art. 8 GG: ", gets area 56 % 3 = 2,
 * level 40 % 3 = 1 and a due day 296 days after 1 March 2025. As 37 and 400 share no factor, due
 * days repeat only after 400 cards.
 */
export function sampleCards(count: number): Card[] {
  return Array.from({ length: count }, (_, index) => ({
    id: String(index),
    question: `${index < QUESTIONS.length ? '' : `Art. ${index} GG: `}${QUESTIONS[index % QUESTIONS.length]}`,
    area: AREAS[(index * 7) % AREAS.length] ?? '',
    due: Date.UTC(2025, 2, 1) + ((index * 37) % 400) * DAY,
    level: LEVELS[(index * 5) % LEVELS.length] ?? 'neu',
  }));
}

const dateFormat = new Intl.DateTimeFormat('de-DE', { day: '2-digit', month: '2-digit', year: 'numeric' });
const collator = new Intl.Collator('de');

const CARD_COLUMNS: DataTableColumn<Card>[] = [
  {
    id: 'question',
    header: ({ column }) => <SortableColumnHeader column={column} title="Frage" />,
    cell: ({ row }) => (
      <TableRowLink href={`#karte-${row.id}`} className="line-clamp-1 font-medium wrap-anywhere">
        {row.original.question}
      </TableRowLink>
    ),
    meta: { className: 'w-full min-w-48' },
  },
  {
    id: 'area',
    header: 'Rechtsgebiet',
    cell: ({ row }) => row.original.area,
    meta: { className: 'whitespace-nowrap' },
  },
  {
    id: 'level',
    header: 'Stand',
    cell: ({ row }) => <Badge variant={TONES[row.original.level]}>{row.original.level}</Badge>,
  },
  {
    id: 'due',
    header: ({ column }) => <SortableColumnHeader column={column} title="Fällig" />,
    cell: ({ row }) => dateFormat.format(row.original.due),
    meta: { className: 'whitespace-nowrap tabular-nums' },
  },
  {
    id: 'actions',
    header: () => <span className="sr-only">Aktionen</span>,
    cell: ({ row }) => (
      <Button
        variant="ghost"
        size="icon-sm"
        className="relative z-1"
        aria-label={`Mehr zu „${row.original.question}“`}
      >
        <Ellipsis />
      </Button>
    ),
  },
];
const SELECTION_COLUMN = createSelectionColumn<Card>((card) => card.question);

type CardTableProps = { cards: readonly Card[] } & Pick<
  ComponentProps<typeof DataTable>,
  'empty' | 'footer' | 'label' | 'loading' | 'selecting'
>;

/** Sorts as the screens do: the table holds the order, the caller applies it. */
export function CardTable({ cards, ...table }: CardTableProps) {
  const [rowSelection, setRowSelection] = useState<Record<string, true>>({});
  const [sorting, setSorting] = useState<{ id: string; desc: boolean }[]>([]);
  const [order] = sorting;

  const data = useMemo(() => {
    if (!order) return cards;
    const byOrder =
      order.id === 'due'
        ? (a: Card, b: Card) => a.due - b.due
        : (a: Card, b: Card) => collator.compare(a.question, b.question);
    // toSorted copies, so the caller's cards stay as they are. Swapping the arguments instead of
    // reversing the result keeps equal cards in their given order both ways: sample cards 4 and 6
    // have the same question, and 4 comes first ascending and descending.
    return cards.toSorted((a, b) => (order.desc ? byOrder(b, a) : byOrder(a, b)));
  }, [cards, order]);

  const instance = useDataTableInstance({
    columns: table.selecting ? COLUMNS_WITH_SELECTION : CARD_COLUMNS,
    data,
    // Selection is kept by this id, so it stays with its card when sorting moves the row.
    getRowId: (card) => card.id,
    enableRowSelection: table.selecting ?? false,
    state: { rowSelection, sorting },
    onRowSelectionChange: setRowSelection,
    onSortingChange: setSorting,
  });

  return <DataTable table={instance} {...table} />;
}
/**
 * Stands outside the component so that the array stays the same from render to render. CardTable
 * reads it only when it renders, after this line has run.
 */
const COLUMNS_WITH_SELECTION = [SELECTION_COLUMN, ...CARD_COLUMNS];
