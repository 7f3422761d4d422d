/*
 * Renders the two progress bars and reads back what they leave in the DOM: the inline styles that
 * draw the fill, and the ARIA values a screen reader announces.
 */
import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';

import { Progress, SegmentedProgress } from './progress';

// A quarter of eight: 100 - 100 * 2 / 8 gives 75, so the fill is moved out by 75%. A value of 0,
// given or clamped, takes the 101% of an unknown one.
test.each([
  ['nothing yet', { value: undefined }, 'translateX(-101%)'],
  ['a quarter of eight', { value: 2, max: 8 }, 'translateX(-75%)'],
  ['more than all', { value: 150 }, 'translateX(-0%)'],
  ['less than nothing', { value: -5 }, 'translateX(-101%)'],
  ['nothing of nothing', { value: 0, max: 0 }, 'translateX(-101%)'],
])('the bar shows %s', (_amount, props, transform) => {
  render(<Progress aria-label="Fortschritt" {...props} />);

  const indicator = screen.getByRole('progressbar').firstElementChild;
  // If the indicator is missing, the left side is `false` and the comparison fails rather than
  // passes.
  expect(indicator instanceof HTMLElement && indicator.style.transform).toBe(transform);
});

test('more than the maximum is read aloud as all of it', () => {
  render(<Progress aria-label="Budget" value={150} max={120} />);

  expect(screen.getByRole('progressbar').getAttribute('aria-valuenow')).toBe('120');
});

// The half-filled segment draws 50% but adds nothing to `aria-valuenow`.
test('of a bar in parts, only finished ones count', () => {
  render(<SegmentedProgress aria-label="Lektionen" segments={[1, 0.5, 0]} />);

  const bar = screen.getByRole('progressbar');
  expect(['aria-valuenow', 'aria-valuemax'].map((name) => bar.getAttribute(name))).toEqual(['1', '3']);
  expect(Array.from(bar.querySelectorAll<HTMLElement>('[style]'), ({ style }) => style.width)).toEqual([
    '100%',
    '50%',
    '0%',
  ]);
});
