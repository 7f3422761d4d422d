import { afterEach, expect, test, vi } from 'vitest';

import { guardViewTransitions } from './viewTransitions';

/** A page whose transitions end as the browser's would: ready, or skipped with this error. */
function pageWith(error?: unknown) {
  const startViewTransition = (options?: ViewTransitionUpdateCallback | StartViewTransitionOptions) => {
    const update = typeof options === 'function' ? options : options?.update;
    const updateCallbackDone = Promise.resolve(update?.()).then(() => {});
    const ready = error ? Promise.reject(error) : updateCallbackDone;
    return { ready, updateCallbackDone } as ViewTransition;
  };
  return { startViewTransition } as unknown as Document;
}

const unhandled = vi.fn();
process.on('unhandledRejection', unhandled);
afterEach(() => unhandled.mockClear());

test.each([
  ['a second navigation', new DOMException('Transition was skipped', 'AbortError'), false],
  [
    'a hidden window',
    new DOMException('Skipped ViewTransition due to document being hidden', 'InvalidStateError'),
    false,
  ],
  [
    'a name twice on the page',
    new DOMException('Unexpected duplicate view-transition-name: card', 'InvalidStateError'),
    true,
  ],
])('%s', async (_case, error, isReported) => {
  const page = pageWith(error);
  guardViewTransitions(page);
  page.startViewTransition(() => {});
  await new Promise((resolve) => setTimeout(resolve));
  expect(unhandled).toHaveBeenCalledTimes(isReported ? 1 : 0);
});
