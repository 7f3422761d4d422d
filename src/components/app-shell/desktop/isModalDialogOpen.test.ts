import { expect, test, vi } from 'vitest';

import { isModalDialogOpen } from './isModalDialogOpen';

test.each([
  ['an open dialog', '<div role="dialog" data-state="open"></div>', true],
  ['a question', '<div role="alertdialog"></div>', true],
  ['a dialog on its way out', '<div role="dialog" data-state="closed"></div>', false],
  [
    'a popover',
    '<div data-radix-popper-content-wrapper><div role="dialog" data-state="open"></div></div>',
    false,
  ],
])('%s', (_case, html, expected) => {
  document.body.innerHTML = html;
  expect(isModalDialogOpen()).toBe(expected);
});

test('one that is not displayed', () => {
  document.body.innerHTML = '<div role="dialog"></div>';
  vi.spyOn(Element.prototype, 'getClientRects').mockReturnValueOnce([] as never);
  expect(isModalDialogOpen()).toBe(false);
});
