declare global {
  interface Window {
    veltranaTitleBarProbe?: () => string | null;
  }
}

// macOS draws the window's buttons here, into the title bar of the page.
const POINTS = [10, 22, 34].flatMap((y) => [16, 36, 56, 68].map((x) => [x, y] as const));

/** Names what covers the title bar where the window's buttons are, if anything does. */
export function titleBarProbe(): string | null {
  for (const [x, y] of POINTS) {
    const element = document.elementFromPoint(x, y);
    if (element && !element.closest('[data-slot="app-title-bar"]')) {
      return `${describe(element)} at ${x}/${y}`;
    }
  }
  return null;
}

/** For example `div#root[data-slot=app-rail].flex.flex-col`. */
function describe(element: Element) {
  const slot = element.getAttribute('data-slot');
  const classes = [...element.classList].slice(0, 3);
  return [
    element.tagName.toLowerCase(),
    element.id && `#${element.id}`,
    slot && `[data-slot=${slot}]`,
    classes.length > 0 && `.${classes.join('.')}`,
  ]
    .filter(Boolean)
    .join('');
}
