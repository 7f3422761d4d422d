const LAYERS = ':is([role=dialog], [role=alertdialog], [role=menu], [role=listbox])[data-state=open]';
/** Hints that nobody asked for stay out of the way, and `data-own-entry` marks what the history itself closes. */
const GOES_BY_ITSELF = '[data-slot=coachmark], [data-slot=first-steps-popover], [data-own-entry]';

/**
 * For a way back that is blocked: it closes the sheet, dialog or menu that lies on top of the page. False where nothing
 * does.
 */
export function closeLayerInstead(): boolean {
  const top = [...document.querySelectorAll(LAYERS)].at(-1);
  if (!top || top.matches(GOES_BY_ITSELF) || isBeingDone(top)) return false;
  // The browser is a page back already. Some layers change the address as they close: that must be this page's.
  window.addEventListener('popstate', closeTopLayer, { once: true });
  return true;
}

/** What was confirmed can't be called off, and nobody has to watch it. */
function isBeingDone(layer: Element) {
  return layer.matches('[role=alertdialog]') && layer.querySelector('[aria-busy=true]') !== null;
}

function closeTopLayer() {
  document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
}
