import { act, render } from '@testing-library/react';
import { toast as shown } from 'sonner';
import { afterEach, expect, test, vi } from 'vitest';

import { openToasts } from '@/lib/errorHandling/toasts';

import { awaitedPart } from './awaitedPart';

afterEach(() => void vi.useRealTimers());

test('whoever waits for a dialog whose code hangs is offered to load the page again, until they close it', () => {
  vi.useFakeTimers();
  openToasts(shown);
  const Dialog = awaitedPart(() => new Promise<never>(() => {}));
  const { unmount } = render(<Dialog />);
  act(() => void vi.advanceTimersByTime(20_000));
  expect(shown.getToasts()).toMatchObject([{ action: { label: 'Seite neu laden' } }]);
  unmount();
  expect(shown.getToasts()).toEqual([]);
});
