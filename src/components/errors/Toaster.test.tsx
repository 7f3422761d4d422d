import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { toast } from '@/lib/errorHandling/toasts';

import { Toaster } from './Toaster';

beforeEach(() => void vi.useFakeTimers());

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

test('a toast stays for a pointer that comes to it, not for one that it appears beneath', async () => {
  render(<Toaster />);
  fireEvent.mouseMove(document.body, { screenX: 5, screenY: 5 });
  toast.success('Gespeichert');
  await wait(100);

  fireEvent.mouseOver(screen.getByText('Gespeichert'), { screenX: 5, screenY: 5 });
  await wait(10_000);
  expect(screen.queryByText('Gespeichert')).toBeNull();

  toast.success('Gelöscht');
  await wait(100);
  fireEvent.mouseOver(screen.getByText('Gelöscht'), { screenX: 6, screenY: 5 });
  await wait(10_000);
  expect(screen.queryByText('Gelöscht')).not.toBeNull();
});
