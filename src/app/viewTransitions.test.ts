import { afterEach, expect, test, vi } from 'vitest';

import { guardViewTransitions, isFadeTooDear } from './viewTransitions';

/** A page whose transitions end as the browser's would: ready, or skipped with this error. */
function pageWith(error?: unknown, takePictures = () => {}) {
  const startViewTransition = (options?: ViewTransitionUpdateCallback | StartViewTransitionOptions) => {
    takePictures();
    const update = typeof options === 'function' ? options : options?.update;
    const updateCallbackDone = Promise.resolve(update?.()).then(() => {});
    const ready = error ? Promise.reject(error) : updateCallbackDone;
    return { ready, updateCallbackDone } as ViewTransition;
  };
  return { startViewTransition } as unknown as Document;
}

/**
 * Listens on the process, since a rejection that the guard throws on is handled by nobody and
 * surfaces here.
 */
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
  // Node reports unhandled rejections only after the microtasks have run, so the test waits for a
  // later task.
  await new Promise((resolve) => setTimeout(resolve));
  expect(unhandled).toHaveBeenCalledTimes(isReported ? 1 : 0);
});

test.each([
  ['a slow processor', [60, 60], true],
  ['a slow moment', [10, 300, 10, 60], false],
  ['pages that take long to build', [10, 10, 10], false],
])('%s', async (_case, picturesMs, isTooDear) => {
  // A clock moved by hand. The count of dear fades lives in the module and outlasts each row: 60,
  // 60 makes two in a row, while 10, 300, 10, 60 goes 0, 1, 0, 1.
  let now = 0;
  vi.spyOn(performance, 'now').mockImplementation(() => now);
  for (const ms of picturesMs) {
    const page = pageWith(undefined, () => (now += ms));
    guardViewTransitions(page);
    // The update takes 500 here and is subtracted: of 510 in all, 10 remain for the pictures,
    // below the limit of 40.
    await page.startViewTransition(() => void (now += 500)).ready;
  }
  expect(isFadeTooDear()).toBe(isTooDear);
});
