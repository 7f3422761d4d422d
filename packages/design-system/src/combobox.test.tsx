import { act, fireEvent, render, screen, within } from '@testing-library/react';
import { type ComponentProps, useState } from 'react';
import { beforeEach, describe, expect, test, vi } from 'vitest';

import { Combobox, type ComboboxOption, ComboboxTrigger } from './combobox';

beforeEach(() => vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] }));

const rowsOf = (count: number): ComboboxOption[] =>
  Array.from({ length: count }, (_, position) => ({
    value: `v${position + 1}`,
    label: `Norm ${position + 1}`,
  }));

type Settings = Partial<Omit<ComponentProps<typeof Combobox>, 'multiple' | 'value' | 'onValueChange'>>;

function renderSingle(options: ComboboxOption[], settings: Settings = {}, initial = '') {
  const onValueChange = vi.fn();
  function Example(current: Settings) {
    const [value, setValue] = useState(initial);
    return (
      <Combobox
        label="Normen"
        options={options}
        {...settings}
        {...current}
        value={value}
        onValueChange={(chosen) => {
          onValueChange(chosen);
          setValue(chosen);
        }}
      >
        <ComboboxTrigger aria-label="Norm" placeholder="Norm wählen" />
      </Combobox>
    );
  }
  const { rerender } = render(<Example />);
  return { onValueChange, update: (current: Settings) => rerender(<Example {...current} />) };
}

function renderMultiple(options: ComboboxOption[], initial: string[], settings: Settings = {}) {
  const onValueChange = vi.fn();
  function Example(current: Settings) {
    const [value, setValue] = useState(initial);
    return (
      <Combobox
        multiple
        label="Normen"
        options={options}
        {...settings}
        {...current}
        value={value}
        onValueChange={(chosen) => {
          onValueChange(chosen);
          setValue(chosen);
        }}
      >
        <ComboboxTrigger aria-label="Norm" placeholder="Norm wählen" />
      </Combobox>
    );
  }
  const { rerender } = render(<Example />);
  return { onValueChange, update: (current: Settings) => rerender(<Example {...current} />) };
}

const trigger = () => screen.getByRole('combobox', { name: 'Norm' });
const open = () => fireEvent.click(trigger());
const searchField = () => screen.getByRole('combobox', { name: 'Normen' });
const type = (text: string) => fireEvent.change(searchField(), { target: { value: text } });
const press = (...keys: string[]) =>
  keys.forEach((key) => fireEvent.keyDown(document.activeElement!, { key }));
const labels = () => screen.getAllByRole('option').map((row) => row.textContent);
const activeLabel = () => {
  const id = document.activeElement?.getAttribute('aria-activedescendant');
  return id ? document.getElementById(id)?.textContent : null;
};

describe('the search field', () => {
  test.each([
    [8, undefined, false],
    [9, undefined, true],
    [3, true, true],
    [20, false, false],
  ])('with %i options and `searchable` %s: %s', (count, searchable, isShown) => {
    renderSingle(rowsOf(count), { searchable });
    open();

    expect(screen.queryByRole('combobox', { name: 'Normen' }) !== null).toBe(isShown);
    expect(document.activeElement?.getAttribute('role')).toBe(isShown ? 'combobox' : 'listbox');
  });
});

describe('a plain list', () => {
  const grouped: ComboboxOption[] = [
    { value: 'betrug', label: 'Betrug', group: 'Strafrecht' },
    { value: 'kauf', label: 'Kaufrecht', group: 'Zivilrecht' },
    { value: 'miet', label: 'Mietrecht', group: 'Zivilrecht', disabled: true },
    { value: 'unter', label: 'Unterschlagung', group: 'Strafrecht' },
  ];

  test('shows groups, and keys follow the rows as they stand, past disabled ones', () => {
    renderSingle(grouped);
    open();

    expect(within(screen.getByRole('group', { name: 'Strafrecht' })).getAllByRole('option')).toHaveLength(2);
    const way = ['ArrowDown', 'ArrowDown', 'ArrowDown', 'ArrowUp'].map((key) => {
      press(key);
      return activeLabel();
    });
    expect(way).toEqual(['Unterschlagung', 'Kaufrecht', 'Betrug', 'Kaufrecht']);
  });

  test('tells options of one name apart', () => {
    const { onValueChange } = renderSingle(
      [
        { value: 'neu-1', label: 'Unbenannter Fall' },
        { value: 'neu-2', label: 'Unbenannter Fall' },
        { value: 'rad', label: 'Der Fahrradkauf' },
      ],
      {},
      'neu-2',
    );
    open();

    expect(document.querySelectorAll('[data-selected]')).toHaveLength(1);
    press('Enter');
    expect(onValueChange).toHaveBeenLastCalledWith('neu-2');

    open();
    press('ArrowDown', 'Enter');
    expect(onValueChange).toHaveBeenLastCalledWith('rad');
  });

  test('without a search field takes the space bar too', () => {
    const { onValueChange } = renderSingle(grouped);
    open();
    press('ArrowDown', ' ');

    expect(onValueChange).toHaveBeenCalledExactlyOnceWith('unter');
  });

  test('filters by label, best matches first, and says when nothing is left', () => {
    renderSingle(grouped, { searchable: true });
    open();

    type('u');
    expect(labels()).toEqual(['Unterschlagung', 'Betrug', 'Kaufrecht']);
    type('kauf-id');
    expect(screen.queryAllByRole('option')).toEqual([]);
    expect(screen.getByRole('status').textContent).toBe('Nichts gefunden.');
  });
});

describe('a long list', () => {
  test('renders the rows around the chosen one and walks on from it', () => {
    const { onValueChange } = renderSingle(rowsOf(10_000), {}, 'v5000');
    open();

    expect(labels().length).toBeLessThan(30);
    expect(activeLabel()).toBe('Norm 5000');
    expect(screen.getByRole('option', { name: 'Norm 5000' }).getAttribute('aria-posinset')).toBe('5000');

    press('ArrowDown', 'Enter');
    expect(onValueChange).toHaveBeenCalledExactlyOnceWith('v5001');
    expect(screen.queryByRole('listbox')).toBeNull();
  });

  test('starts at the best match after every letter', () => {
    renderSingle(rowsOf(300), {}, 'v200');
    open();
    type('norm 12');

    expect(activeLabel()).toBe('Norm 12');
  });
});

describe('a server search', () => {
  test('starts unfiltered, then waits for a pause in typing', () => {
    const onSearch = vi.fn();
    renderSingle([], { onSearch });

    open();
    expect(onSearch.mock.calls).toEqual([['']]);

    type('s');
    type('st');
    type('str');
    vi.advanceTimersByTime(249);
    expect(onSearch).toHaveBeenCalledTimes(1);
    vi.advanceTimersByTime(1);
    expect(onSearch.mock.calls).toEqual([[''], ['str']]);
  });

  test('a text that was still waiting does not follow into the next opening', () => {
    const onSearch = vi.fn();
    renderSingle(rowsOf(3), { onSearch });

    open();
    type('str');
    press('Escape');
    open();
    vi.advanceTimersByTime(1000);

    expect(onSearch.mock.calls).toEqual([[''], ['']]);
  });

  test.each([
    ['chooses for an early Enter what it then finds', ['Enter'], ['stgb']],
    ['chooses nothing for somebody who has pressed another key since', ['Enter', 'Shift'], []],
  ])('%s', (_rule, keys, chosen) => {
    const found: ComboboxOption[] = [{ value: 'stgb', label: '§ 242 StGB' }];
    const search = (text: string) => text && update({ loading: true });
    const { onValueChange, update } = renderSingle(rowsOf(3), { onSearch: (text) => void search(text) });
    open();

    type('242');
    press(...keys);
    act(() => void vi.advanceTimersByTime(250));
    expect(onValueChange).not.toHaveBeenCalled();

    update({ options: found });
    expect(onValueChange.mock.calls.flat()).toEqual(chosen);
  });

  test('an early Enter takes back nothing that was chosen before', () => {
    const { onValueChange, update } = renderMultiple(rowsOf(3), ['v2'], { onSearch: () => {} });
    open();
    type('norm 2');
    press('Enter');
    update({ loading: true });
    act(() => void vi.advanceTimersByTime(250));
    update({ options: [{ value: 'v2', label: 'Norm 2' }] });
    expect(onValueChange).not.toHaveBeenCalled();
  });

  test('tells that it is loading, and what came of it', () => {
    const { update } = renderSingle([], { onSearch: () => {}, loading: true });
    open();
    expect(screen.getByRole('status').textContent).toBe('Lädt …');

    update({ loading: false, emptyText: 'Die Suche ist gerade nicht erreichbar.' });
    expect(screen.getByRole('status').textContent).toBe('Die Suche ist gerade nicht erreichbar.');
  });

  test('asks for the next page near the end, and not again by itself when that fails', () => {
    const onLoadMore = vi.fn();
    const settings = { onSearch: () => {}, hasMore: true, onLoadMore };
    const { update } = renderSingle(rowsOf(12), settings);
    open();
    expect(onLoadMore).toHaveBeenCalledTimes(1);
    expect(screen.getAllByRole('option')[0]?.getAttribute('aria-setsize')).toBe('-1');

    update({ loading: true });
    update({ loading: false });
    expect(onLoadMore).toHaveBeenCalledTimes(1);

    fireEvent.scroll(screen.getByRole('listbox'));
    expect(onLoadMore).toHaveBeenCalledTimes(2);

    // As many rows as before, but now there are others to come.
    update({ hasMore: false });
    update({ hasMore: true });
    expect(onLoadMore).toHaveBeenCalledTimes(3);
  });

  test('names a chosen option that the answer leaves out', () => {
    renderSingle(rowsOf(2), { onSearch: () => {}, selectedOptions: [{ value: 'x', label: 'Norm X' }] }, 'x');

    expect(trigger().textContent).toBe('Norm X');
  });
});

describe('a multiple choice', () => {
  test('adds at the end, removes, and stays open', () => {
    const { onValueChange } = renderMultiple(rowsOf(9), ['v3']);
    open();

    fireEvent.click(screen.getByRole('option', { name: 'Norm 1' }));
    fireEvent.click(screen.getByRole('option', { name: 'Norm 3' }));

    expect(onValueChange.mock.calls).toEqual([[['v3', 'v1']], [['v1']]]);
    expect(screen.getByRole('option', { name: 'Norm 1' }).getAttribute('aria-checked')).toBe('true');
  });

  test('is cleared without touching the active row, and typing can go on', () => {
    const { onValueChange } = renderMultiple(rowsOf(9), ['v1', 'v2', 'v3']);
    expect(trigger().textContent).toBe('Norm 1 +2');
    open();

    const clear = screen.getByRole('button', { name: 'Auswahl aufheben' });
    clear.focus();
    press('Enter');
    expect(onValueChange).not.toHaveBeenCalled();
    fireEvent.click(clear);

    expect(onValueChange).toHaveBeenCalledExactlyOnceWith([]);
    expect(document.activeElement).toBe(searchField());
    expect(trigger().dataset.placeholder).toBe('');
    expect(trigger().textContent).toBe('Norm wählen');
  });
});

test('a phone gets the whole screen when the caller asks for it', () => {
  vi.spyOn(window, 'matchMedia').mockImplementation(
    (query) =>
      ({ matches: query.includes('width'), addEventListener() {}, removeEventListener() {} }) as never,
  );
  renderSingle(rowsOf(9), { phone: 'fullscreen', phoneTitle: 'Norm wählen' });
  open();

  const dialog = screen.getByRole('dialog', { name: 'Norm wählen' });
  expect(dialog.dataset.slot).toBe('combobox-fullscreen');
  expect(dialog.getAttribute('aria-modal')).toBe('true');
  expect(document.activeElement).toBe(searchField());

  fireEvent.click(screen.getByRole('button', { name: 'Schließen' }));
  expect(screen.queryByRole('dialog')).toBeNull();
});
