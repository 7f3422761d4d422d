/*
 * Checks that the due badge moves on by itself when the day changes while the page stays open, by
 * a running timer or by the page becoming visible again.
 */
import { act, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { FlashcardDueBadge } from './FlashcardBadges';

test.each([
  ['lies open', () => vi.advanceTimersByTime(60_000)],
  ['wakes, its timers late', () => document.dispatchEvent(new Event('visibilitychange', { bubbles: true }))],
])('what was due tomorrow is due the day after, on a page that %s', (_, letTimePass) => {
  vi.useFakeTimers({ now: new Date(2027, 2, 27, 22) }); // the clocks change that night
  render(<FlashcardDueBadge due={new Date(2027, 2, 28, 12)} />);
  expect(screen.getByText('Morgen')).toBeTruthy();

  // Setting the clock fires no timers, so the badge learns of the new day only through
  // `letTimePass`.
  vi.setSystemTime(new Date(2027, 2, 28, 8));
  act(() => void letTimePass());
  expect(screen.getByText('Fällig')).toBeTruthy();
});
