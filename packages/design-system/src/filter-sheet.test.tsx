/*
 * Tests the sheet as a whole and then its facets, first with options that are all at hand and then
 * with a server search. `Facet` holds the chosen values in state and passes everything else
 * through, so a test names only the props it is about. The server tests stand in for the server by
 * rendering again with other options, and the one about typing moves a fake clock.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { type ComponentProps, useState } from 'react';
import { describe, expect, test, vi } from 'vitest';

import { FilterSheet, FilterSheetFacet } from './filter-sheet';

/**
 * Labels run from "Tag 0", and each value is the number as text, so `options(3)` has the values
 * '0', '1' and '2'.
 */
const options = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ value: String(index), label: `Tag ${index}` }));

/**
 * The props are spread last, so a test can replace the label, the options or even the callback.
 */
function Facet({
  initial = [],
  ...props
}: Partial<ComponentProps<typeof FilterSheetFacet>> & { initial?: string[] }) {
  const [value, setValue] = useState(initial);
  return (
    <FilterSheetFacet label="Tags" options={options(3)} value={value} onValueChange={setValue} {...props} />
  );
}

const checkedLabels = () =>
  screen.getAllByRole<HTMLInputElement>('checkbox', { checked: true }).map((box) => {
    // Finds the label by the box's id, which also proves that the two are linked.
    return document.querySelector(`label[for="${box.id}"]`)?.textContent;
  });

test.each([
  [{ count: 0 }, 'Filter', 'Ergebnisse anzeigen'],
  [{ count: 0, results: 0 }, 'Filter', '0 Ergebnisse anzeigen'],
  [{ count: 3, results: 1 }, 'Filter, 3 gewählt', '1 Ergebnis anzeigen'],
])('the sheet for %o opens by "%s" and closes by "%s"', async (state, trigger, closing) => {
  const user = userEvent.setup();
  const onReset = vi.fn();
  render(
    <FilterSheet {...state} onReset={onReset}>
      <p>Inhalt</p>
    </FilterSheet>,
  );

  await user.click(screen.getByRole('button', { name: trigger }));
  await user.click(screen.getByRole('button', { name: 'Alle zurücksetzen' }));
  // With a count of 0 the button is disabled, so the press must not reach the callback.
  expect(onReset).toHaveBeenCalledTimes(state.count > 0 ? 1 : 0);

  await user.click(screen.getByRole('button', { name: closing }));
  expect(screen.queryByRole('dialog')).toBeNull();
});

test('after a reset of everything the keyboard is at the first filter', async () => {
  render(
    <FilterSheet count={3} onReset={() => {}}>
      <Facet />
    </FilterSheet>,
  );
  await userEvent.click(screen.getByRole('button', { name: 'Filter, 3 gewählt' }));
  await userEvent.click(screen.getByRole('button', { name: 'Alle zurücksetzen' }));
  // The count of 3 belongs to the sheet alone. The facet has nothing chosen, so its heading is
  // called just "Tags", without a number.
  expect(document.activeElement).toBe(screen.getByRole('button', { name: 'Tags' }));
});

describe('a facet', () => {
  test('shows twenty options at a time and says how many are left', async () => {
    const user = userEvent.setup();
    render(<Facet options={options(45)} />);
    // A function, because the rows have to be counted anew after each step.
    const rows = () => screen.getAllByRole('checkbox').length;

    expect(rows()).toBe(20);
    await user.click(screen.getByRole('button', { name: 'Mehr laden (25 weitere verfügbar)' }));
    expect(rows()).toBe(40);
    // Counted from 0, row 20 is the first of those just added.
    expect(document.activeElement).toBe(screen.getAllByRole('checkbox')[20]);
    await user.click(screen.getByRole('button', { name: 'Mehr laden (5 weitere verfügbar)' }));
    expect(rows()).toBe(45);
    expect(screen.queryByRole('button', { name: /Mehr laden/ })).toBeNull();

    // All 45 labels contain "Tag", so it is the new text and not the number of matches that brings
    // the list back to its first page.
    await user.type(screen.getByRole('searchbox', { name: 'Tags suchen' }), 'Tag');
    expect(rows()).toBe(20);
    // The field now reads "Tagx", which matches no label.
    await user.keyboard('x');
    expect(screen.getByText('Keine Treffer.')).toBeTruthy();
  });

  // The two sides of the limit from which a facet gets its search field by itself.
  test.each([
    [8, false],
    [9, true],
  ])('with %i options has a search field: %o', (count, isSearchable) => {
    render(<Facet options={options(count)} />);
    expect(screen.queryByRole('searchbox') !== null).toBe(isSearchable);
  });

  test('collects several values, or takes one at a time, and empties itself', async () => {
    const user = userEvent.setup();
    const { rerender } = render(<Facet key="several" initial={['0']} />);
    await user.click(screen.getByText('Tag 2'));
    expect(checkedLabels()).toEqual(['Tag 0', 'Tag 2']);
    await user.click(screen.getByText('Tag 0'));
    expect(checkedLabels()).toEqual(['Tag 2']);

    // The new key makes React mount a fresh facet; with the old one the state would stay and
    // `initial` would be ignored.
    rerender(<Facet key="one" single initial={['0']} />);
    await user.click(screen.getByText('Tag 2'));
    expect(screen.getByRole('radio', { checked: true }).getAttribute('value')).toBe('2');

    await user.click(screen.getByRole('button', { name: 'Tags zurücksetzen' }));
    expect(screen.queryByRole('radio', { checked: true })).toBeNull();
    expect(document.activeElement).toBe(screen.getByRole('button', { name: 'Tags' }));
  });
});

describe('a facet that the server searches', () => {
  // `void` drops the return value, so that `act` gets a callback without a result and stays
  // synchronous.
  const pause = (ms: number) => act(() => void vi.advanceTimersByTime(ms));
  // Sends a bare change event, because `userEvent` waits on timers itself and would stand still
  // under the fake clock.
  const type = (text: string) => fireEvent.change(screen.getByRole('searchbox'), { target: { value: text } });

  test('asks once when typing pauses, and starts the list afresh when it closes', () => {
    vi.useFakeTimers();
    const onSearch = vi.fn();
    const { unmount } = render(<Facet onSearch={onSearch} />);

    ['s', 'st', 'str'].forEach(type);
    // One millisecond short of the delay of 250, counted from the last of the three changes.
    pause(249);
    expect(onSearch).not.toHaveBeenCalled();
    pause(1);
    expect(onSearch.mock.calls).toEqual([['str']]);

    // This search is still waiting when the facet goes. Running all timers afterwards shows that
    // "stra" is never sent, only the empty query.
    type('stra');
    unmount();
    vi.runAllTimers();
    expect(onSearch.mock.calls).toEqual([['str'], ['']]);
  });

  test('keeps a chosen option in sight that the answer leaves out', () => {
    const chosen = { value: 'old', label: 'Altes Tag' };
    render(<Facet onSearch={() => {}} selectedOptions={[chosen]} initial={['old']} />);
    // Three options from the answer and the chosen one, which is missing there.
    expect(screen.getAllByRole('checkbox')).toHaveLength(4);
    expect(checkedLabels()).toEqual(['Altes Tag']);
  });

  test('says that it waits, that it found or got nothing, and asks for more', async () => {
    const onLoadMore = vi.fn();
    const { rerender } = render(<Facet onSearch={() => {}} options={[]} loading />);
    expect(screen.getByRole('status', { name: 'Lädt' })).toBeTruthy();

    rerender(<Facet onSearch={() => {}} options={[]} />);
    expect(screen.getByText('Keine Treffer.')).toBeTruthy();

    const failure = 'Die Tags konnten nicht geladen werden.';
    // One chosen option keeps the list from being empty, and the failure has to show all the same.
    rerender(<Facet onSearch={() => {}} options={[]} selectedOptions={options(1)} failure={failure} />);
    expect(screen.getByText(failure)).toBeTruthy();

    rerender(<Facet onSearch={() => {}} hasMore onLoadMore={onLoadMore} />);
    await userEvent.click(screen.getByRole('button', { name: 'Mehr laden' }));
    expect(onLoadMore).toHaveBeenCalledOnce();

    // The press above is still waiting for its rows. The list grows from 3 to 5, so the first new
    // one is at index 3.
    await act(async () => rerender(<Facet onSearch={() => {}} options={options(5)} />));
    expect(document.activeElement).toBe(screen.getAllByRole('checkbox')[3]);
  });
});
