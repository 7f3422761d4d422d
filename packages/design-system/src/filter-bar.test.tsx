/*
 * Checks the filter bar's parts by what a reader hears and where the focus lands: the wording of
 * the count, the emptying of the search field, a facet's accessible name beside its visible text,
 * and the removal of chips. The parts keep no value of their own, so where a test depends on a
 * change coming back, a small component around the part holds the value in state. The table of
 * facets needs no such wrapper, as it only looks at the first render.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { type ComponentProps, useState } from 'react';
import { expect, test } from 'vitest';

import { FilterBar, FilterBarCount, FilterChip, FilterChips, FilterFacet, FilterSearch } from './filter-bar';

/**
 * Value and label are the same word, so the chosen values in the table of facets can be compared
 * directly with the text shown.
 */
const AREAS = ['Zivilrecht', 'Strafrecht', 'Öffentliches Recht'].map((label) => ({ value: label, label }));

test.each([
  [{ total: 12 }, 'Gesamt: 12'],
  [{ total: 12, found: 3 }, 'Gefunden: 3 von 12'],
  [{ total: 12, found: 0 }, 'Gefunden: 0 von 12'],
])('the count %o reads "%s"', (count, text) => {
  render(<FilterBarCount {...count} />);
  expect(screen.getByText(text).getAttribute('aria-live')).toBe('polite');
});

function Search({ initial }: { initial: string }) {
  const [value, setValue] = useState(initial);
  return <FilterSearch value={value} onValueChange={setValue} placeholder="Karten durchsuchen" />;
}

test('the search field empties by Escape and by its button, which leaves the focus in it', async () => {
  const user = userEvent.setup();
  render(<Search initial="Besitz" />);
  const field = screen.getByRole<HTMLInputElement>('searchbox', { name: 'Karten durchsuchen' });

  await user.click(screen.getByRole('button', { name: 'Suche leeren' }));
  expect(field.value).toBe('');
  expect(document.activeElement).toBe(field);
  // The button is only there while the field has text.
  expect(screen.queryByRole('button')).toBeNull();

  // Typing goes on without another click, which works only because the focus came back to the
  // field.
  await user.keyboard('Eigentum{Escape}');
  expect(field.value).toBe('');
});

// The name has an ordinary space after the colon and the visible text a non-breaking one. In the
// row with several values "Öffentliches Recht" comes first in the value, yet "Zivilrecht" is
// shown: the summary follows the order of the options, not that of choosing.
test.each([
  ['nothing chosen', {}, [], 'Rechtsgebiet', 'Rechtsgebiet'],
  [
    'one value',
    { single: true },
    ['Strafrecht'],
    'Rechtsgebiet: Strafrecht',
    'Rechtsgebiet:\u00a0Strafrecht',
  ],
  [
    'several values',
    {},
    ['Öffentliches Recht', 'Zivilrecht', 'Strafrecht'],
    'Rechtsgebiet: Zivilrecht +2',
    'Rechtsgebiet:\u00a0Zivilrecht +2',
  ],
  [
    'values that the screen shows as chips',
    { chips: true },
    ['Zivilrecht', 'Strafrecht'],
    'Rechtsgebiet, 2 gewählt',
    'Rechtsgebiet2',
  ],
] as const)(
  'a facet with %s',
  (_state, { chips, single }: { chips?: boolean; single?: boolean }, value, name, text) => {
    render(
      <FilterBar chips={chips}>
        <FilterFacet
          label="Rechtsgebiet"
          options={AREAS}
          single={single}
          value={value}
          onValueChange={() => {}}
        />
      </FilterBar>,
    );
    const trigger = screen.getByRole('combobox', { name });
    expect(trigger.textContent).toBe(text);
    // A data attribute is read back as text, hence the comparison with "true" or "false".
    expect(trigger.dataset.active).toBe(String(value.length > 0));
  },
);

test('a single choice is reported as a list of one', async () => {
  const user = userEvent.setup();
  function Facet(props: Pick<ComponentProps<typeof FilterFacet>, 'label'>) {
    const [value, setValue] = useState<string[]>([]);
    return <FilterFacet {...props} single options={AREAS} value={value} onValueChange={setValue} />;
  }
  render(<Facet label="Rechtsgebiet" />);

  await user.click(screen.getByRole('combobox', { name: 'Rechtsgebiet' }));
  await user.click(screen.getByRole('option', { name: 'Strafrecht' }));
  expect(screen.getByRole('combobox', { name: 'Rechtsgebiet: Strafrecht' })).toBeTruthy();
});

test.each([
  ['the chip after it', ['A', 'B', 'C'], 'B', true, 'Thema: C entfernen'],
  ['the chip before it, when it was the last', ['A', 'B'], 'B', true, 'Thema: A entfernen'],
  ['the search field, when it was the only one', ['A'], 'A', true, 'Suchen'],
  ["the bar's first button, where there is no search field", ['A'], 'A', false, 'Filter'],
])('a removed chip hands the focus to %s', async (_target, initial, removed, hasSearch, focused) => {
  // Defined inside the test, so that it can use the row's `initial` and `hasSearch`.
  function Bar() {
    const [chips, setChips] = useState(initial);
    return (
      <FilterBar chips>
        {hasSearch && <FilterSearch value="" onValueChange={() => {}} placeholder="Suchen" />}
        <button type="button" aria-label="Filter" />
        <FilterChips>
          {chips.map((chip) => (
            <FilterChip
              key={chip}
              filter="Thema"
              label={chip}
              onRemove={() => setChips(chips.filter((other) => other !== chip))}
            />
          ))}
        </FilterChips>
      </FilterBar>
    );
  }
  render(<Bar />);

  await userEvent.click(screen.getByRole('button', { name: `Thema: ${removed} entfernen` }));
  expect(screen.queryByRole('button', { name: `Thema: ${removed} entfernen` })).toBeNull();
  // Chips, search field and plain button all carry an `aria-label`, so this one attribute tells
  // which of them has the focus.
  expect(document.activeElement?.getAttribute('aria-label')).toBe(focused);
});
