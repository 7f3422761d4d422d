/*
 * Sends a made-up `beforeinput` event to a field and checks whether the guard replaces the text.
 */
import { render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { PastedTextGuard } from './PastedTextGuard';

test.each([
  ['a name is written as somebody will search for it', {}, 'insertFromPaste', true],
  ['a password stays what it is', { autoComplete: 'new-password' }, 'insertFromPaste', false],
  ['a letter that is typed stays, too', {}, 'insertText', false],
])('%s', (_what, attributes, inputType, isChanged) => {
  const write = vi.fn<typeof document.execCommand>();
  // Returns `undefined`, so the guard goes on from `insertHTML` to `insertText`, and the last call
  // is the latter.
  document.execCommand = write; // the test's browser has none
  const { container } = render(
    <>
      <PastedTextGuard />
      <input {...attributes} />
    </>,
  );
  // The data holds an A and a combining diaeresis, two characters that must come out as the single
  // Ä.
  const event = new InputEvent('beforeinput', {
    bubbles: true,
    cancelable: true,
    data: 'A\u0308mter',
    inputType,
  });
  container.querySelector('input')!.dispatchEvent(event);
  expect(event.defaultPrevented).toBe(isChanged);
  expect(write.mock.lastCall?.[2]).toBe(isChanged ? 'Ämter' : undefined);
});
