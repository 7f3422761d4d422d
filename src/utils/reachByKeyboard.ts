/** As the `ref` of what scrolls and holds nothing to focus: not every browser lets the keyboard in there by itself. */
export function reachByKeyboard(region: HTMLElement | null) {
  if (!region) return;
  const observer = new ResizeObserver(() => {
    const isCut = region.scrollWidth > region.clientWidth || region.scrollHeight > region.clientHeight;
    if (isCut) region.tabIndex = 0;
    else region.removeAttribute('tabindex');
  });
  for (const element of [region, ...region.children]) observer.observe(element);
  return () => observer.disconnect();
}
