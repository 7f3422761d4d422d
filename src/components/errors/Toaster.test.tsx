/*
 * Tests the toast region with fake timers: how long a toast stays, what closing it leaves alone,
 * and how it makes room for buttons. Each test renders its own `Toaster`, raises toasts through
 * the app's `toast`, and moves the clock with `wait` before it looks at the DOM.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Dialog, DialogContent, DialogTitle } from '@veltrana/design-system/dialog';
import { beforeEach, expect, test, vi } from 'vitest';

import { toast } from '@/lib/errorHandling/toasts';

import { Toaster } from './Toaster';

beforeEach(() => void vi.useFakeTimers());

/**
 * The async variant also lets promises settle between timers, and `act` applies the React updates
 * they cause.
 */
const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

test('a toast stays for a pointer that comes to it, not for one that it appears beneath', async () => {
  render(<Toaster />);
  fireEvent.mouseMove(document.body, { screenX: 5, screenY: 5 });
  toast.success('Gespeichert');
  await wait(100);

  // Same screen position as the last move, so the pointer counts as resting and the toast runs
  // out.
  fireEvent.mouseOver(screen.getByText('Gespeichert'), { screenX: 5, screenY: 5 });
  await wait(10_000);
  expect(screen.queryByText('Gespeichert')).toBeNull();

  toast.success('Gelöscht');
  await wait(100);
  // One pixel further than the remembered 5, which is enough to count as a pointer that came to
  // the toast.
  fireEvent.mouseOver(screen.getByText('Gelöscht'), { screenX: 6, screenY: 5 });
  await wait(10_000);
  expect(screen.queryByText('Gelöscht')).not.toBeNull();
});

test('a toast that takes the place of one that was held up is there for its whole time', async () => {
  render(<Toaster />);
  const id = toast.error('Nicht verschoben');
  await wait(3900);
  const list = screen.getByText('Nicht verschoben').closest('ol')!;
  fireEvent.mouseEnter(list);
  await wait(100);
  fireEvent.mouseLeave(list);
  toast.error('Nicht verschoben', { id });
  // 7900 ms after the first toast appeared, but only 3900 ms after its replacement did.
  await wait(3900);
  expect(screen.queryByText('Nicht verschoben')).not.toBeNull();
});

test('a toast is put away without closing the dialog beneath it', async () => {
  render(
    <>
      <Dialog defaultOpen>
        <DialogContent aria-describedby={undefined}>
          <DialogTitle>Dateien hochladen</DialogTitle>
        </DialogContent>
      </Dialog>
      <Toaster />
    </>,
  );
  toast.error('Nicht hochgeladen');
  await wait(100);
  const close = screen.getByText('Nicht hochgeladen').closest('li')!.querySelector('button')!;
  // `fireEvent` sends single events. The dialog listens for the pointer going down outside it, the
  // close button for the click.
  fireEvent.pointerDown(close);
  fireEvent.click(close);
  await wait(1000);
  expect(screen.queryByText('Nicht hochgeladen')).toBeNull();
  expect(screen.queryByText('Dateien hochladen')).not.toBeNull();
});

test.each([
  ['a dialog', '<div data-state="open"><div data-slot="dialog-footer"></div></div>'],
  ['a form', '<form><button type="submit"></button></form>'],
  ['a field whose button was pressed', '<div><button type="button"></button></div>'],
])(
  'a toast stands above the buttons of %s that comes while it is there, and goes down after it',
  async (_, html) => {
    render(<Toaster />);
    toast.success('Gespeichert');
    await wait(100);
    const region = screen.getByRole('region', { name: /^Benachrichtigungen/ });
    const readRoom = () => region.style.getPropertyValue('--buttons-below-toasts');
    expect(readRoom()).toBe('0px');

    const opened = document.createElement('div');
    opened.innerHTML = html;
    // The stubbed box is 40 high and starts 80 above the window's lower edge, so the expected room
    // is 80px.
    const top = innerHeight - 80;
    opened.firstElementChild!.firstElementChild!.getBoundingClientRect = () =>
      new DOMRect(innerWidth - 300, top, 300, 40);
    document.body.append(opened);
    // Only the third case has such a button. It must have focus before the mutation observer runs,
    // which `wait(0)` allows.
    opened.querySelector<HTMLElement>('[type=button]')?.focus();
    await wait(0);
    expect(readRoom()).toBe('80px');

    opened.remove();
    await wait(0);
    expect(readRoom()).toBe('0px');
  },
);
