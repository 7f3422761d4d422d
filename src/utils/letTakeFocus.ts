/**
 * For what is otherwise no place for the focus. Were it always one, each click on its text would take the focus there,
 * and the next tab key back to where it begins.
 */
export function letTakeFocus(element: HTMLElement) {
  if (element.hasAttribute('tabindex')) return element;
  element.tabIndex = -1;
  element.style.outline = 'none'; // nothing to press there
  const taken = new AbortController();
  const whileTaken = { signal: taken.signal };
  const restore = ({ type }: Event) => {
    if (type === 'blur' && element === document.activeElement) return; // it comes back with its window
    element.removeAttribute('tabindex');
    element.style.removeProperty('outline');
    taken.abort();
  };
  element.addEventListener('blur', restore, whileTaken);
  element.addEventListener('pointerdown', restore, whileTaken);
  return element;
}
