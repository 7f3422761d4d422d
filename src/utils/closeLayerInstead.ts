const OPEN_LAYER = ':is([role=dialog], [role=alertdialog], [role=menu], [role=listbox])[data-state=open]';

/**
 * For a way back that is blocked: it closes the sheet, dialog or menu that lies over the page. False where nothing does.
 */
export function closeLayerInstead(): boolean {
  if (!document.querySelector(OPEN_LAYER)) return false;
  // The browser is a page back already. Some layers change the address as they close: that must be this page's.
  window.addEventListener('popstate', closeTopLayer, { once: true });
  return true;
}

function closeTopLayer() {
  document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
}
