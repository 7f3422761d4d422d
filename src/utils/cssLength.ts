/**
 * The pixels of a length that only the browser can work out.
 *
 * @example cssLength('calc(var(--app-bottom-bar-height) + env(safe-area-inset-bottom))')
 */
export function cssLength(expression: string) {
  const ruler = document.createElement('div');
  ruler.style.cssText = 'position:absolute;visibility:hidden;box-sizing:border-box';
  ruler.style.height = expression;
  document.body.append(ruler);
  const { height } = ruler.getBoundingClientRect();
  ruler.remove();
  return height;
}
