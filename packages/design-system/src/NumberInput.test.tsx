/*
 * Checks how NumberInput reads German and English spellings and how it counts with the arrow keys,
 * through a small stateful wrapper that prints the number it was last told in an output element.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useState } from 'react';
import { expect, test } from 'vitest';

import { NumberInput } from './NumberInput';

function Pages({ first = NaN }) {
  const [pages, setPages] = useState(first);
  return (
    <label>
      Seiten
      <NumberInput value={pages} onChange={setPages} min={5} max={20} step={5} />
      <output>{pages}</output>
    </label>
  );
}

test.each([
  ['1.000', '1000'],
  ['12.345,5', '12345.5'],
  ['1 200', '1200'],
  ['1,5', '1.5'],
  ['1.5', '1.5'],
  ['0', '0'],
  ['1.2.3', 'NaN'],
])('"%s" is read as %s and stays as it was typed', async (typed, expected) => {
  // 45 comes from outside, so the field writes it out itself. After that the typed text reads back
  // as the current number and is shown untouched, even "1.2.3", as NaN matches NaN.
  render(<Pages first={45} />);
  const field = screen.getByRole<HTMLInputElement>('spinbutton');
  expect(field.value).toBe('45');
  await userEvent.clear(field);
  expect([field.value, screen.getByRole('status').textContent]).toEqual(['', 'NaN']);
  await userEvent.type(field, typed);
  expect([field.value, screen.getByRole('status').textContent]).toEqual([typed, expected]);
});

test('the arrow keys count in steps, and end at the limits', async () => {
  render(<Pages />);
  const field = screen.getByRole<HTMLInputElement>('spinbutton');
  // Each row goes on from the one before: 12 goes up to the next multiple, 15, and 20 without its
  // last digit is 2, whose step down to 0 is raised to 5.
  for (const [keys, expected] of [
    ['{ArrowUp}', '5'],
    ['{ArrowDown}', '5'],
    ['{Backspace}12{ArrowUp}', '15'],
    ['{ArrowUp}{ArrowUp}', '20'],
    ['{Backspace}{ArrowDown}', '5'],
  ] as const) {
    await userEvent.type(field, keys);
    expect(field.value).toBe(expected);
  }
});
