/** Measures a length written in CSS, such as a sum with a safe-area inset, in pixels. */
export function cssLength(expression: string): number {
  const ruler = document.createElement('div');
  ruler.style.cssText = `position: absolute; visibility: hidden; height: ${expression}`;
  document.body.append(ruler);
  const { height } = ruler.getBoundingClientRect();
  ruler.remove();
  return height;
}
