/*
 * Checks when the search field reports a search and how it treats values that reach it from
 * outside. Fake timers replace the waiting, and re-rendering with another value plays the part of
 * the page's address. Nothing links onChange back to the value, so each test decides when, or
 * whether, the address follows. The mock is shared by the tests and therefore reset after each.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { ForumSearchInput } from './ForumSearchInput';

const onChange = vi.fn<(change: { q: string | undefined }) => void>();

beforeEach(() => vi.useFakeTimers());
afterEach(() => onChange.mockReset());

function open(value?: string) {
  const { rerender } = render(<ForumSearchInput value={value} onChange={onChange} />);
  const box = screen.getByRole<HTMLInputElement>('searchbox');
  return {
    box,
    type: (text: string) => fireEvent.change(box, { target: { value: text } }),
    address: (q?: string) => rerender(<ForumSearchInput value={q} onChange={onChange} />),
  };
}
/**
 * As long as the field's own typing pause; act applies the state updates of the timer before the
 * next assertion.
 */
const pause = () => act(() => void vi.advanceTimersByTime(300));

test('it searches once people pause, and at once when they empty it', () => {
  const { type } = open();
  for (const text of ['B', 'Be', 'Bes ']) type(text);
  expect(onChange).not.toHaveBeenCalled();
  pause();
  expect(onChange).toHaveBeenCalledExactlyOnceWith({ q: 'Bes' });

  type('');
  expect(onChange).toHaveBeenLastCalledWith({ q: undefined });
});

test('the address follows late without taking what was typed meanwhile', () => {
  const { address, box, type } = open();
  type('Besitz');
  pause();
  type('Besitzdiener');
  // The field sent this value itself, so its late arrival must not replace the longer text.
  address('Besitz');
  expect(box.value).toBe('Besitzdiener');

  pause();
  address('Besitzdiener');
  address(undefined); // a reset
  expect(box.value).toBe('');
});

test('a word that was just typed does not come back after a reset', () => {
  const { address, box, type } = open('Besitz');
  type('Besitzer');
  address(undefined);
  pause();
  expect(box.value).toBe('');
  expect(onChange).not.toHaveBeenCalled();
});
