/*
 * Checks that CustomAlertDialog holds its question open during a write and asks to be closed once
 * that settles, whether it succeeded or failed.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { CustomAlertDialog } from './custom-alert-dialog';

test.each([
  ['succeeds', () => {}],
  [
    'fails',
    () => {
      throw new Error('offline');
    },
  ],
])('a question stays until the write %s, and takes no other answer meanwhile', async (_how, end) => {
  let finish = () => {};
  const write = new Promise<void>((resolve) => {
    finish = resolve;
  });
  const onOpenChange = vi.fn();
  // Throwing in end rejects this derived promise, so finish serves both cases.
  const onClick = vi.fn(() => write.then(end));
  render(
    <CustomAlertDialog
      open
      onOpenChange={onOpenChange}
      title="Karten löschen?"
      description="Sie kommen in den Papierkorb."
      actions={[{ label: 'Löschen', onClick }]}
    />,
  );

  fireEvent.click(screen.getByRole('button', { name: 'Löschen' }));
  // The second press and Escape come while the write is pending, so neither may have an effect.
  fireEvent.click(screen.getByRole('button', { name: 'Löschen' }));
  fireEvent.keyDown(document, { key: 'Escape' });
  expect(onClick).toHaveBeenCalledTimes(1);
  expect(onOpenChange).not.toHaveBeenCalled();

  finish();
  // Closing follows in later promise callbacks, hence the wait.
  await waitFor(() => expect(onOpenChange).toHaveBeenCalledWith(false));
});
