import { expect, test } from 'vitest';

import { letTakeFocus } from './letTakeFocus';

test('a text keeps the focus while its window is left, and is no place for it once the focus has moved on', () => {
  document.body.innerHTML = '<p>Text</p><button>Weiter</button>';
  const [text, button] = document.body.children as unknown as [HTMLElement, HTMLElement];
  letTakeFocus(text).focus();
  text.dispatchEvent(new FocusEvent('blur')); // as a browser does for its whole window
  expect([document.activeElement, text.hasAttribute('tabindex')]).toEqual([text, true]);

  button.focus();
  expect(text.outerHTML).toBe('<p>Text</p>');
});
