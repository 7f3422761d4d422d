/*
 * Runs the code entry the way a person meets it, by typing, clicking and reading labels, with
 * mocks for the callbacks. The tests cover sending at the sixth digit, refusals that can and
 * cannot be corrected, a correction made while the answer is pending, the wait after a refused
 * request, and the button after an accepted code. Several of them type without a click before, so
 * they depend on the focus that the component sets itself.
 */
import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, test, vi } from 'vitest';

import { EmailCodeEntry } from './EmailCodeEntry';

const input = () => screen.getByLabelText<HTMLInputElement>('Bestätigungscode');
/**
 * Matches only the beginning, because the seconds are added to the label while a wait is running.
 */
const resend = () => screen.getByRole<HTMLButtonElement>('button', { name: /^Code erneut senden/ });

/**
 * Both mocks succeed unless a test says otherwise. The props come last, so a test can put its own
 * callback in place of a mock; the returned mock then sees no calls.
 */
function open(props: Partial<Parameters<typeof EmailCodeEntry>[0]> = {}) {
  const onSubmit = vi.fn<(code: string) => Promise<void>>().mockResolvedValue();
  const onResend = vi.fn<() => Promise<unknown>>().mockResolvedValue(undefined);
  render(<EmailCodeEntry email="lena@beispiel.de" onSubmit={onSubmit} onResend={onResend} {...props} />);
  return { onSubmit, onResend };
}

test('the sixth digit sends the code, five do not', async () => {
  const { onSubmit } = open();
  expect(document.activeElement).toBe(input());
  // The input drops the x, which leaves five digits, and Enter submits the form with them.
  await userEvent.keyboard('12x345{Enter}');
  expect(screen.getByRole('alert').textContent).toBe('Gib alle 6 Ziffern ein.');
  expect(onSubmit).not.toHaveBeenCalled();

  await userEvent.keyboard('6');
  expect(onSubmit.mock.calls).toEqual([['123456']]);
  expect(screen.queryByRole('alert')).toBeNull();
});

test('a wrong code can be corrected, a dead one needs a new one', async () => {
  const onCodeUsedUp = vi.fn();
  const { onResend, onSubmit } = open({ onCodeUsedUp });
  onSubmit.mockRejectedValueOnce({ code: 'INVALID_OTP', status: 400 });
  await userEvent.keyboard('111111');
  await waitFor(() => expect(screen.getByRole('alert').textContent).toMatch(/^Der Code stimmt nicht/));
  expect(input().value).toBe('111111');

  onSubmit.mockRejectedValueOnce({ code: 'TOO_MANY_ATTEMPTS', status: 403 });
  // Backspace leaves five digits, and the 2 completes 111112, which sends itself without Enter.
  await userEvent.keyboard('{Backspace}2');
  await waitFor(() => expect(input().disabled).toBe(true));
  expect(input().value).toBe('');
  expect(onCodeUsedUp).toHaveBeenCalledTimes(1);
  // No sentCode was given, so no wait is running and the resend button can take the focus.
  expect(document.activeElement).toBe(resend());

  await userEvent.click(resend());
  await waitFor(() => expect(document.activeElement).toBe(input()));
  expect(onResend).toHaveBeenCalledTimes(1);
  expect(screen.queryByRole('alert')).toBeNull();
});

test('a code that was corrected while the wrong one was on its way is sent next', async () => {
  const { onSubmit } = open();
  // The promise below puts its reject in here, so that the test decides when the first code is
  // refused.
  let refuse: (error: unknown) => void = () => {};
  onSubmit.mockReturnValueOnce(new Promise((_, reject) => (refuse = reject)));
  // The sixth 1 sends 111111. The correction is typed while that answer is still open, so nothing
  // goes out for it yet; only the refusal sends 111112.
  await userEvent.keyboard('111111{Backspace}2');
  refuse({ code: 'INVALID_OTP', status: 400 });
  await waitFor(() => expect(onSubmit.mock.calls).toEqual([['111111'], ['111112']]));
  expect(screen.queryByRole('alert')).toBeNull();
});

test('a refusal to send more codes makes the next try wait', async () => {
  // Resolves with the refusal, since a failed request for a code is told by the answer and not by
  // a rejection.
  open({ onResend: () => Promise.resolve({ code: 'TOO_MANY_CODES_REQUESTED', status: 429 }) });
  await userEvent.click(resend());
  await waitFor(() => expect(resend().textContent).toBe('Code erneut senden (60 s)'));
  expect(resend().disabled).toBe(true);
  // An earlier code may still be good, so the field stays open.
  expect(input().disabled).toBe(false);
});

test('after an accepted code the button repeats what came next', async () => {
  const { onSubmit } = open({ isCodeRedeemed: true, submitLabel: 'Erneut versuchen' });
  expect(resend().disabled).toBe(true);
  // No digit was typed: once the code is redeemed, its length is no longer checked.
  await userEvent.click(screen.getByRole('button', { name: 'Erneut versuchen' }));
  expect(onSubmit).toHaveBeenCalledTimes(1);
});
