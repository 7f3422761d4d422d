/**
 * For what is otherwise no place for the focus. Were it always one, each click on its text would take the focus there,
 * and the next tab key back to where it begins.
 */
export function letTakeFocus(element: HTMLElement) {
  if (element.hasAttribute('tabindex')) return element;
  element.tabIndex = -1;
  element.style.outline = 'none';
  const restore = () => {
    element.removeAttribute('tabindex');
    element.style.removeProperty('outline');
  };
  element.addEventListener('blur', restore, { once: true });
  element.addEventListener('pointerdown', restore, { once: true });
  return element;
}
