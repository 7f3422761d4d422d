/*
 * Clicks toggles and checks what they report to the caller, for single and multiple groups and for
 * a click that the caller has prevented.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { Toggle } from './toggle';
import { ToggleGroup, ToggleGroupItem } from './toggle-group';

const days = ['Mo', 'Di'].map((day) => (
  <ToggleGroupItem key={day} value={day}>
    {day}
  </ToggleGroupItem>
));

test('a single choice keeps its value when the chosen item is pressed again', () => {
  const onValueChange = vi.fn();
  render(
    <ToggleGroup type="single" value="Mo" onValueChange={onValueChange}>
      {days}
    </ToggleGroup>,
  );

  fireEvent.click(screen.getByText('Mo'));
  expect(onValueChange).not.toHaveBeenCalled();

  // The caller never passes a new value, so "Mo" is still the chosen one here and "Di" counts as a
  // change.
  fireEvent.click(screen.getByText('Di'));
  expect(onValueChange).toHaveBeenCalledExactlyOnceWith('Di');
});

test('a multiple choice lets go of a pressed item', () => {
  const onValueChange = vi.fn();
  render(
    <ToggleGroup type="multiple" value={['Mo', 'Di']} onValueChange={onValueChange}>
      {days}
    </ToggleGroup>,
  );

  fireEvent.click(screen.getByText('Mo'));
  // The report is the whole remaining choice, not the item that was let go.
  expect(onValueChange).toHaveBeenCalledExactlyOnceWith(['Di']);
});

test('a caller can hold a toggle back', () => {
  const onPressedChange = vi.fn();
  render(
    <Toggle onPressedChange={onPressedChange} onClick={(event) => event.preventDefault()}>
      Merken
    </Toggle>,
  );

  fireEvent.click(screen.getByRole('button'));

  // `preventDefault` in the caller's `onClick` must stop both the report and the change of state,
  // hence `off` below.
  expect(onPressedChange).not.toHaveBeenCalled();
  expect(screen.getByRole('button').dataset).toMatchObject({
    slot: 'toggle',
    variant: 'ghost',
    state: 'off',
  });
});
