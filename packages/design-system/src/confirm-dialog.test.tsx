/*
 * Checks the confirmation dialog through the real store and host: which callback an answer runs,
 * where the focus goes, and when the question closes. Questions are opened with ask and answered
 * by clicks or Escape, as a user would. Slow writes are played by startWrite, whose promise each
 * test settles itself.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { ConfirmDialogHost, type ConfirmDialogRequest, useConfirmDialogStore } from './confirm-dialog';

/**
 * Can be taken once for all tests, because the store replaces its dialogState but not its actions.
 */
const { openDialog, closeDialog } = useConfirmDialogStore.getState().actions;

/**
 * The request is spread last and only one level deep: a confirmButton given here replaces the
 * whole default, so the returned onConfirm is then not connected. An explicit returnFocusTo of
 * undefined also wins over the default button.
 */
function ask(request: Partial<ConfirmDialogRequest> = {}) {
  const onConfirm = vi.fn();
  const onCancel = vi.fn();
  act(() =>
    openDialog({
      title: 'Karteikarte löschen?',
      description: 'Sie kommt in den Papierkorb.',
      confirmButton: { title: 'Löschen', onConfirm },
      cancelButton: { onCancel },
      returnFocusTo: screen.getByText('Aktionen'),
      ...request,
    }),
  );
  return { onConfirm, onCancel };
}

/** A write that ends when the test says so. */
function startWrite() {
  let succeed = () => {};
  let fail: (error: Error) => void = () => {};
  // The executor runs at once, so both functions are the real ones by the time they are returned.
  const result = new Promise<void>((resolve, reject) => {
    succeed = resolve;
    fail = reject;
  });
  return { result, succeed, fail };
}
type Write = ReturnType<typeof startWrite>;

beforeEach(() => {
  render(
    <>
      <ConfirmDialogHost />
      <button type="button">Aktionen</button>
    </>,
  );
});

// The store outlives the rendered tree, so a question left open would appear in the next test.
afterEach(() => act(() => closeDialog()));

test.each([
  ['the cancel button', () => fireEvent.click(screen.getByRole('button', { name: 'Abbrechen' }))],
  ['Escape', () => fireEvent.keyDown(document, { key: 'Escape' })],
])('leaving by %s cancels once and gives the focus back', async (_way, leave) => {
  const { onConfirm, onCancel } = ask();

  leave();

  // The focus comes back after the dialog has gone, not within the press, so this has to wait.
  await waitFor(() => expect(document.activeElement).toBe(screen.getByText('Aktionen')));
  expect(screen.queryByRole('alertdialog')).toBeNull();
  expect(onCancel).toHaveBeenCalledTimes(1);
  expect(onConfirm).not.toHaveBeenCalled();
});

test('confirming does not cancel, and leaves the focus to what comes next', async () => {
  const { onConfirm, onCancel } = ask();
  // The body having the focus at the end would not show that the button had it for a moment; the
  // spy does.
  const focus = vi.spyOn(screen.getByText('Aktionen'), 'focus');

  fireEvent.click(screen.getByRole('button', { name: 'Löschen' }));

  await waitFor(() => expect(document.activeElement).toBe(document.body));
  expect(onConfirm).toHaveBeenCalledTimes(1);
  expect(onCancel).not.toHaveBeenCalled();
  expect(focus).not.toHaveBeenCalled();
});

test('a second question replaces the first and its way back', async () => {
  ask();
  // The undefined here has to clear the element remembered for the first question.
  const { onCancel } = ask({ title: 'Set löschen?', returnFocusTo: undefined });
  const focus = vi.spyOn(screen.getByText('Aktionen'), 'focus');

  expect(screen.getByRole('alertdialog', { name: 'Set löschen?' })).toBeTruthy();
  fireEvent.click(screen.getByRole('button', { name: 'Abbrechen' }));

  await waitFor(() => expect(screen.queryByRole('alertdialog')).toBeNull());
  expect(onCancel).toHaveBeenCalledTimes(1);
  expect(focus).not.toHaveBeenCalled();
});

test('without a way back given, leaving returns the focus to what had it', async () => {
  const opener = screen.getByText('Aktionen');
  opener.focus();
  ask({ returnFocusTo: undefined });
  // Without waiting for the focus to enter the dialog, the last check could pass before anything
  // was given back.
  await waitFor(() => expect(document.activeElement).not.toBe(opener));

  fireEvent.keyDown(document, { key: 'Escape' });

  await waitFor(() => expect(document.activeElement).toBe(opener));
});

test.each([
  ['succeeds', (write: Write) => write.succeed()],
  ['fails', (write: Write) => write.fail(new Error('Keine Verbindung'))],
])('the question stays while its write runs, and closes when that %s', async (_end, end) => {
  const write = startWrite();
  const onConfirm = vi.fn(() => write.result);
  const { onCancel } = ask({ confirmButton: { title: 'Löschen', onConfirm } });

  fireEvent.click(screen.getByRole('button', { name: 'Löschen' }));
  // Finding the button by its busy state also shows that the first press has started the write.
  fireEvent.click(screen.getByRole('button', { name: 'Löschen', busy: true }));
  fireEvent.click(screen.getByRole('button', { name: 'Abbrechen' }));
  fireEvent.keyDown(document, { key: 'Escape' });

  expect(screen.getByRole('alertdialog')).toBeTruthy();
  // One confirmation and no cancellation, after two presses on confirm, one on cancel and Escape.
  expect([onConfirm.mock.calls.length, onCancel.mock.calls.length]).toEqual([1, 0]);

  // The async act lets the promise callbacks run, so the dialog has closed by the next line.
  await act(async () => end(write));
  expect(screen.queryByRole('alertdialog')).toBeNull();
  expect(onCancel).not.toHaveBeenCalled();
});

test('a finished write leaves the question alone that was asked meanwhile', async () => {
  const write = startWrite();
  ask({ confirmButton: { title: 'Löschen', onConfirm: () => write.result } });
  fireEvent.click(screen.getByRole('button', { name: 'Löschen' }));
  ask({ title: 'Set löschen?' });

  await act(async () => write.succeed());

  expect(screen.getByRole('alertdialog', { name: 'Set löschen?' })).toBeTruthy();
  // The running state belongs to the first question and must not show on the second.
  expect(screen.queryByRole('button', { busy: true })).toBeNull();
});

test.each(['Löschen', 'Abbrechen'])('the question that pressing "%s" leads to stays', (answer) => {
  // The next question opens inside the callback, before the answered one closes. Returning
  // undefined keeps this on the path without a promise.
  const askNext = () => void ask({ title: 'Set löschen?' });
  ask({ confirmButton: { title: 'Löschen', onConfirm: askNext }, cancelButton: { onCancel: askNext } });

  fireEvent.click(screen.getByRole('button', { name: answer }));

  expect(screen.getByRole('alertdialog', { name: 'Set löschen?' })).toBeTruthy();
});

test('a double click on an answer presses nothing that lay below the question', () => {
  const press = vi.fn();
  screen.getByText('Aktionen').addEventListener('click', press);
  ask();

  // detail is the click count: the second click of a double click carries 2 and lands on the page
  // once the dialog is gone. A later click with 1 has to get through.
  fireEvent.click(screen.getByRole('button', { name: 'Abbrechen' }), { detail: 1 });
  fireEvent.click(screen.getByText('Aktionen'), { detail: 2 });
  expect(press).not.toHaveBeenCalled();

  fireEvent.click(screen.getByText('Aktionen'), { detail: 1 });
  expect(press).toHaveBeenCalledTimes(1);
});
