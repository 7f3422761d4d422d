/*
 * Lets two dialogs wait for code that never comes: both share one offer to reload, which outlasts
 * the first unmount and goes with the second.
 */
import { act, render } from '@testing-library/react';
import { toast as shown } from 'sonner';
import { afterEach, expect, test, vi } from 'vitest';

import { openToasts } from '@/lib/errorHandling/toasts';

import { awaitedPart } from './awaitedPart';

afterEach(() => void vi.useRealTimers());

test('whoever waits for code that hangs is offered once to load the page again, until they need none of it', () => {
  vi.useFakeTimers();
  openToasts(shown);
  // A promise that never settles keeps the placeholder, and with it the offer, mounted.
  const Dialog = awaitedPart(() => new Promise<never>(() => {}));
  const dialogs = [render(<Dialog />), render(<Dialog />)];
  act(() => void vi.advanceTimersByTime(20_000));
  for (const { unmount } of dialogs) {
    expect(shown.getToasts()).toMatchObject([{ action: { label: 'Seite neu laden' } }]);
    unmount();
  }
  expect(shown.getToasts()).toEqual([]);
});
