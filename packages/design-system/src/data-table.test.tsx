import { act, fireEvent, render, screen, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { type ComponentProps, useState } from 'react';
import { createPortal } from 'react-dom';
import { describe, expect, test, vi } from 'vitest';

import {
  createSelectionColumn,
  DataTable,
  type DataTableColumn,
  DataTableMore,
  SortableColumnHeader,
  TableRowLink,
  useDataTableInstance,
} from './data-table';
import { holdAllRows, releaseRows, rowsInView } from './data-table-window';

type Card = { id: string; due: number };
const CARDS: Card[] = Array.from({ length: 8 }, (_, index) => ({ id: String(index + 1), due: index }));

const columns: DataTableColumn<Card>[] = [
  createSelectionColumn((card) => `Karte ${card.id}`),
  {
    id: 'name',
    header: 'Name',
    cell: ({ row }) => <TableRowLink href="#">{`Karte ${row.id}`}</TableRowLink>,
  },
  { id: 'text', header: 'Text', cell: ({ row }) => `Text ${row.id}` },
  {
    id: 'actions',
    header: 'Aktionen',
    cell: ({ row }) => (
      <>
        <button type="button">{`Mehr ${row.id}`}</button>
        {createPortal(<div role="menuitem">{`Löschen ${row.id}`}</div>, document.body)}
      </>
    ),
  },
];

type CardTableProps = Omit<ComponentProps<typeof DataTable>, 'table'> & {
  cards?: Card[];
  selected?: string[];
  columns?: DataTableColumn<Card>[];
};

function CardTable({ cards = CARDS, selected = [], columns: shown = columns, ...props }: CardTableProps) {
  const [rowSelection, setRowSelection] = useState(
    () => Object.fromEntries(selected.map((id) => [id, true])) as Record<string, true>,
  );
  const table = useDataTableInstance({
    columns: shown,
    data: cards,
    getRowId: (card) => card.id,
    enableRowSelection: (row) => row.id !== '5',
    state: { rowSelection },
    onRowSelectionChange: setRowSelection,
  });
  return <DataTable table={table} label="Karten" {...props} />;
}

const selectedIds = () =>
  screen
    .getAllByRole('row')
    .filter((row) => row.dataset.state === 'selected')
    .map((row) => within(row).getByText(/^Text/).textContent?.replace('Text ', ''));

describe('selection mode', () => {
  test.each([
    ['text', () => screen.getByText('Text 2'), ['2']],
    ['its checkbox, once', () => screen.getByRole('checkbox', { name: 'Karte 2 auswählen' }), ['2']],
    ['its link', () => screen.getByRole('link', { name: 'Karte 2' }), []],
    ['its actions button', () => screen.getByRole('button', { name: 'Mehr 2' }), []],
    ['a menu opened from it', () => screen.getByText('Löschen 2'), []],
  ])('a click on %s', async (_target, find, expected) => {
    render(<CardTable selecting />);
    await userEvent.click(find());
    expect(selectedIds()).toEqual(expected);
  });

  test('Shift selects the rows from the last click to this one and clears none', async () => {
    const user = userEvent.setup();
    const { rerender } = render(<CardTable selecting />);
    const shiftClick = async (element: HTMLElement) => {
      await user.keyboard('{Shift>}');
      await user.click(element);
      await user.keyboard('{/Shift}');
    };

    await shiftClick(screen.getByText('Text 1')); // nothing to reach back to yet
    expect(selectedIds()).toEqual(['1']);

    await user.click(screen.getByText('Text 3'));
    await shiftClick(screen.getByText('Text 6'));
    expect(selectedIds()).toEqual(['1', '3', '4', '6']); // the fifth cannot be selected

    await shiftClick(screen.getByRole('checkbox', { name: 'Karte 8 auswählen' }));
    expect(selectedIds()).toEqual(['1', '3', '4', '6', '7', '8']);

    rerender(<CardTable selecting cards={CARDS.slice(0, 7)} />);
    await shiftClick(screen.getByText('Text 2')); // the last row clicked is gone
    expect(selectedIds()).toEqual(['1', '2', '3', '4', '6', '7']);
  });

  test('Ctrl+A takes all rows, except where it means text', () => {
    const { rerender } = render(
      <>
        <input aria-label="Suche" />
        <div role="dialog">
          <p>Dialog</p>
        </div>
        <CardTable selecting />
      </>,
    );
    const ctrlA = (element: Element) => fireEvent.keyDown(element, { key: 'A', ctrlKey: true });

    expect(ctrlA(screen.getByLabelText('Suche'))).toBe(true);
    expect(ctrlA(screen.getByText('Dialog'))).toBe(true);
    expect(selectedIds()).toEqual([]);

    expect(ctrlA(document.body)).toBe(false);
    expect(selectedIds()).toEqual(['1', '2', '3', '4', '6', '7', '8']);

    rerender(<CardTable />);
    expect(ctrlA(document.body)).toBe(true);
  });
});

test('outside selection mode a checkbox toggles its row and the row nothing', async () => {
  render(<CardTable />);
  await userEvent.click(screen.getByText('Text 2'));
  await userEvent.click(screen.getByRole('checkbox', { name: 'Karte 3 auswählen' }));
  expect(selectedIds()).toEqual(['3']);
});

describe('the checkbox above the rows', () => {
  const checkAll = () => screen.getByRole('checkbox', { name: 'Alle auswählen' });

  test('shows that some are selected, then selects all that can be, then none', async () => {
    render(<CardTable selected={['2']} />);
    expect(checkAll().getAttribute('aria-checked')).toBe('mixed');

    await userEvent.click(checkAll());
    expect(selectedIds()).toEqual(['1', '2', '3', '4', '6', '7', '8']);
    expect(checkAll().getAttribute('aria-checked')).toBe('true');

    await userEvent.click(checkAll());
    expect(selectedIds()).toEqual([]);
  });

  test('shows and changes a selection that reaches beyond the loaded rows', async () => {
    const onCheckedChange = vi.fn();
    const selectAll = { checked: 'indeterminate', onCheckedChange } as const;
    render(
      <CardTable
        columns={[createSelectionColumn<Card>((card) => card.id, selectAll), ...columns.slice(1)]}
      />,
    );
    expect(checkAll().getAttribute('aria-checked')).toBe('mixed');

    await userEvent.click(checkAll());
    expect(onCheckedChange).toHaveBeenCalledExactlyOnceWith(true);
    expect(selectedIds()).toEqual([]);
  });
});

test.each([
  ['as many rows as will come', 2, 2],
  ['five where nobody knows', undefined, 5],
])('loading shows placeholders for %s', (_rule, loadingRows, shown) => {
  render(<CardTable loading loadingRows={loadingRows} cards={[]} />);
  expect(screen.getByRole('table', { name: 'Karten' }).getAttribute('aria-busy')).toBe('true');
  expect(screen.getAllByRole('row')).toHaveLength(1 + shown);
  expect(screen.queryByText('Keine Einträge.')).toBeNull();
});

test('an empty table says so across all columns', () => {
  render(<CardTable cards={[]} />);
  expect(screen.getByText('Keine Einträge.').closest('td')?.colSpan).toBe(columns.length);
});

test('after more rows were asked for, the keyboard goes on with the first of them', async () => {
  const more = <DataTableMore>Mehr laden</DataTableMore>;
  const { rerender } = render(<CardTable cards={CARDS.slice(0, 2)} footer={more} />);
  const press = () => userEvent.click(screen.getByRole('button', { name: 'Mehr laden' }));

  await press();
  await act(async () => rerender(<CardTable cards={CARDS.slice(0, 4)} footer={more} />));
  expect(document.activeElement?.textContent).toBe('Karte 3');

  await press();
  const elsewhere = screen.getByRole('button', { name: 'Mehr 1' });
  elsewhere.focus();
  await act(async () => rerender(<CardTable />));
  expect(document.activeElement).toBe(elsewhere);
});

test('rows that join leave the others as they are, and come a few at a time', async () => {
  const cards = Array.from({ length: 90 }, (_, due) => ({ id: String(due + 1), due }));
  const cell = vi.fn(() => 'Text');
  const text = [{ id: 'text', header: 'Text', cell }];
  const { rerender } = render(<CardTable columns={text} cards={cards.slice(0, 40)} />);
  rerender(<CardTable columns={text} cards={cards} />);
  expect(screen.getAllByRole('row').length).toBeLessThan(90);
  await vi.waitFor(() => expect(screen.getAllByRole('row')).toHaveLength(1 + 90));
  expect(cell).toHaveBeenCalledTimes(90);
});

test('a table that grows long leaves the focus where it is', () => {
  const cards = (count: number) => Array.from({ length: count }, (_, due) => ({ id: String(due + 1), due }));
  const { rerender } = render(<CardTable cards={cards(100)} />);
  const button = screen.getByRole('button', { name: 'Mehr 3' });
  button.focus();

  rerender(<CardTable cards={cards(150)} />);
  expect(document.activeElement).toBe(button);
  expect(screen.getAllByRole('row').length).toBeLessThan(100);
});

const announce = (event: string) => () => void window.dispatchEvent(new Event(event));

test.each([
  ['searched', holdAllRows, releaseRows],
  ['printed', announce('beforeprint'), announce('afterprint')],
])('a long table holds all of its rows while the page is %s', (_how, begin, end) => {
  render(<CardTable cards={Array.from({ length: 150 }, (_, due) => ({ id: String(due + 1), due }))} />);
  const rowCount = () => screen.getAllByRole('row').length;
  expect(rowCount()).toBeLessThan(100);

  act(begin);
  expect(rowCount()).toBe(1 + 150);
  act(end);
  expect(rowCount()).toBeLessThan(100);
});

test('a column sorts in its first direction, then turns round, and never stops', async () => {
  function SortedTable() {
    const [sorting, setSorting] = useState<{ id: string; desc: boolean }[]>([]);
    const table = useDataTableInstance<Card>({
      columns: [
        { accessorKey: 'id', header: ({ column }) => <SortableColumnHeader column={column} title="Name" /> },
        {
          accessorKey: 'due',
          sortDescFirst: true,
          header: ({ column }) => <SortableColumnHeader column={column} title="Fällig" />,
        },
      ],
      data: CARDS,
      state: { sorting },
      onSortingChange: setSorting,
    });
    return <DataTable table={table} />;
  }
  render(<SortedTable />);

  const order = () => screen.getAllByRole('columnheader').map((header) => header.getAttribute('aria-sort'));
  for (const [title, expected] of [
    ['Name', ['ascending', null]],
    ['Name', ['descending', null]],
    ['Name', ['ascending', null]],
    ['Fällig', [null, 'descending']],
    ['Fällig', [null, 'ascending']],
  ] as const) {
    await userEvent.click(screen.getByRole('button', { name: title }));
    expect(order()).toEqual(expected);
  }
});

// A thousand rows of 50 px, which come and go by the half dozen.
test.each([
  ['its top', [50], 0, { from: 0, above: 0, to: 18 }],
  ['its middle', [50], 3000, { from: 54, above: 2700, to: 78 }],
  [
    'its middle, when rows above are higher',
    [...Array<number>(12).fill(50), ...Array<number>(6).fill(100)],
    3000,
    { from: 48, above: 2700, to: 72 },
  ],
  ['its middle, when its first rows differ', [40, 60], 3000, { from: 54, above: 2700, to: 78 }],
  ['its end', [50], 49_400, { from: 978, above: 48_900, to: 1000 }],
  ['its top, while it is still below the window', [50], -5000, { from: 0, above: 0, to: 12 }],
])('a long table renders around %s', (_place, heights, top, expected) => {
  expect(rowsInView(heights, 1000, top, top + 600)).toMatchObject(expected);
});
