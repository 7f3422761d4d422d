/*
 * Tests what users meet when something fails: the boundary's fallback and its ways back, copying
 * the code, and reporting the problem. The boundary tests share a widget that throws while
 * `isBroken` is set, so a test repairs it from outside and then triggers the retry. The reporting
 * tests replace the feedback channel's members, so nothing is sent.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, describe, expect, test, vi } from 'vitest';

import { errorFeedbackChannel } from '@/lib/errorHandling/errorFeedbackChannel';
import { setErrorReference } from '@/lib/monitoring';

import { ErrorBoundary } from './ErrorBoundary';
import { ErrorCodeDisplay } from './ErrorCodeDisplay';
import { ErrorReferenceNotice } from './ErrorReferenceNotice';

const eventId = '0123456789abcdef0123456789abcdef';

// React logs errors that a boundary catches, which would fill the output of these tests.
beforeEach(() => void vi.spyOn(console, 'error').mockReturnValue());

describe('an error boundary', () => {
  let isBroken = true;
  // One object for all throws, because a reference is recorded for the error object itself: the
  // test below passes this same `failure` to `setErrorReference`.
  const failure = new Error('x');

  function Widget() {
    if (isBroken) throw failure;
    return <p>Widget</p>;
  }

  // The tests set the flag to false, so without this the next one would start with a working
  // widget.
  beforeEach(() => {
    isBroken = true;
  });

  test('keeps the rest of the page and tries again when asked', async () => {
    render(
      <>
        <p>Rest</p>
        <ErrorBoundary name="widget">
          <Widget />
        </ErrorBoundary>
      </>,
    );
    expect(screen.getByRole('alert').textContent).toContain('Dieser Teil konnte nicht angezeigt werden');
    expect(screen.getByText('Rest')).toBeTruthy();

    // Before the click, as the retry renders the widget again at once and would otherwise catch
    // the same error.
    isBroken = false;
    await userEvent.click(screen.getByRole('button', { name: 'Erneut versuchen' }));
    expect(screen.getByText('Widget')).toBeTruthy();
  });

  test('starts afresh with a new key, not with the same one', () => {
    const boundary = (resetKey: number) => (
      <ErrorBoundary name="game" resetKey={resetKey} fallback={() => <p>Kaputt</p>}>
        <Widget />
      </ErrorBoundary>
    );
    // NaN is not equal to itself under `===`, so this fails if keys are compared that way instead
    // of with `Object.is`.
    const { rerender } = render(boundary(Number.NaN));
    // With the widget repaired, any reset would show it. Seeing the fallback still there proves
    // that the same key caused none.
    isBroken = false;
    rerender(boundary(Number.NaN));
    expect(screen.getByText('Kaputt')).toBeTruthy();
    rerender(boundary(2));
    expect(screen.getByText('Widget')).toBeTruthy();
  });

  test('shows the code of the report as soon as there is one', async () => {
    render(
      <ErrorBoundary name="widget">
        <Widget />
      </ErrorBoundary>,
    );
    expect(screen.queryByText(eventId)).toBeNull();
    // Recorded only after the fallback is on screen, so the code can appear only if the notice
    // follows later reports.
    setErrorReference(failure, { eventId });
    expect(await screen.findByText(eventId)).toBeTruthy();
  });
});

test('a code that cannot be copied is selected, and a new code starts afresh', async () => {
  // `copyCode` is passed in, so the outcome of copying is set here without a real clipboard.
  const { rerender } = render(<ErrorCodeDisplay code="1a2b3c4d" copyCode={() => Promise.resolve(false)} />);
  await userEvent.click(screen.getByRole('button', { name: 'Fehlercode kopieren' }));
  expect(await screen.findByText('Kopieren hat nicht geklappt. Der Fehlercode ist markiert.')).toBeTruthy();
  expect(window.getSelection()?.toString()).toBe('1a2b3c4d');

  rerender(<ErrorCodeDisplay code="5e6f7a8b" copyCode={() => Promise.resolve(true)} />);
  expect(screen.queryByText(/nicht geklappt/)).toBeNull();
  await userEvent.click(screen.getByRole('button', { name: 'Fehlercode kopieren' }));
  expect(await screen.findByText('Fehlercode kopiert')).toBeTruthy();
});

describe('reporting a problem', () => {
  const reference = { code: '1a2b3c4d', errorId: '1a2b3c4d', eventId };

  test('is not offered without monitoring', () => {
    render(<ErrorReferenceNotice reference={reference} source="error-page" />);
    expect(screen.queryByRole('button', { name: 'Problem melden' })).toBeNull();
  });

  test('sends the words with the code, once, and leaves a form around it alone', async () => {
    const user = userEvent.setup();
    const onOuterSubmit = vi.fn<() => void>();
    // The first attempt fails and the second succeeds, which takes the form through its error
    // message and then to the thanks.
    const send = vi
      .spyOn(errorFeedbackChannel, 'send')
      .mockResolvedValueOnce(false)
      .mockResolvedValueOnce(true);
    vi.spyOn(errorFeedbackChannel, 'isAvailable', 'get').mockReturnValue(true);
    render(
      <form onSubmit={onOuterSubmit}>
        <ErrorReferenceNotice reference={reference} source="error-page" />
      </form>,
    );

    await user.click(await screen.findByRole('button', { name: 'Problem melden' }));
    const submit = screen.getByRole<HTMLButtonElement>('button', { name: 'Senden' });
    // Spaces alone don't enable the button, yet they stay in the field and turn up in the message
    // expected below.
    await user.type(screen.getByLabelText('Was ist passiert?'), '   ');
    expect(submit.disabled).toBe(true);
    await user.type(screen.getByLabelText('Was ist passiert?'), 'Gespeichert');

    await user.click(submit);
    expect(screen.getByDisplayValue(/Gespeichert/)).toBeTruthy();
    expect(screen.getByText(/ist nicht angekommen/)).toBeTruthy();
    await user.click(submit);
    expect(send).toHaveBeenLastCalledWith({ message: '   Gespeichert', reference, source: 'error-page' });
    expect(screen.getByRole('dialog').textContent).toContain(
      'Den Fehlercode 1a2b3c4d haben wir mitgeschickt.',
    );
    expect(onOuterSubmit).not.toHaveBeenCalled();

    // More than one button may bear this name while the dialog is open, hence the first of them.
    await user.click(screen.getAllByRole('button', { name: 'Schließen' })[0]!);
    // The trigger that opened the dialog is gone, so focus has to land on the line of thanks.
    expect(await screen.findByText('Danke für deine Meldung.')).toBe(document.activeElement);
    expect(screen.queryByRole('button', { name: 'Problem melden' })).toBeNull();
  });
});
