/*
 * Drops a file or a word in different places and checks whether the guard cancels the event.
 */
import { render } from '@testing-library/react';
import { expect, test } from 'vitest';

import { StrayFileGuard } from './StrayFileGuard';

test.each([
  ['a file beside every field', 'p', 'Files', true],
  ['a file on the field for it', 'input', 'Files', false],
  ['a word', 'p', 'text/plain', false],
])('dropping %s', (_what, place, type, isRefused) => {
  const { container } = render(
    <>
      <StrayFileGuard />
      <p />
      <input type="file" />
    </>,
  );
  // A plain `Event` has no `dataTransfer`, so one is attached with just the `types` that the guard
  // reads.
  const event = new Event('drop', { bubbles: true, cancelable: true });
  Object.assign(event, { dataTransfer: { types: [type] } });
  container.querySelector(place)!.dispatchEvent(event);
  expect(event.defaultPrevented).toBe(isRefused);
});
