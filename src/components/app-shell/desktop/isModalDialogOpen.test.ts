import { expect, test } from 'vitest';

import { isModalDialogOpen } from './isModalDialogOpen';

test.each([
  ['an open dialog', '<div role="dialog" data-state="open"></div>', true],
  ['a question', '<div role="alertdialog"></div>', true],
  ['a dialog on its way out', '<div role="dialog" data-state="closed"></div>', false],
  ['one that is not displayed', '<div style="display: none"><div role="dialog"></div></div>', false],
  [
    'a popover',
    '<div data-radix-popper-content-wrapper><div role="dialog" data-state="open"></div></div>',
    false,
  ],
])('%s', (_case, html, expected) => {
  document.body.innerHTML = html;
  expect(isModalDialogOpen()).toBe(expected);
});
