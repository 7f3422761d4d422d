/** How the page and the consent banner talk to each other, without knowing one another. */

import { isDesktop } from '@/lib/desktop/bridge';
import { isSupportViewTab } from '@/lib/support-view/supportView.store';

const CHANGED_EVENT = 'veltrana:consent-changed';
const OPEN_EVENT = 'veltrana:consent-open';

/** Whether this client asks for consent at all. */
export function showsConsentBanner(): boolean {
  return !isDesktop && !isSupportViewTab();
}

let isEarly = true;
let wasRequestedEarly = false;

export function openConsentSettings() {
  wasRequestedEarly = isEarly;
  window.dispatchEvent(new Event(OPEN_EVENT));
}

/** Whether somebody wanted the settings before the banner had loaded. From then on it hears them itself. */
export function takeEarlyRequest() {
  const wasRequested = wasRequestedEarly;
  isEarly = false;
  wasRequestedEarly = false;
  return wasRequested;
}

export function announceConsentChange() {
  window.dispatchEvent(new Event(CHANGED_EVENT));
}

export const onConsentSettingsRequested = (listener: () => void) => listen(OPEN_EVENT, listener);
export const onConsentChanged = (listener: () => void) => listen(CHANGED_EVENT, listener);

function listen(event: string, listener: () => void) {
  window.addEventListener(event, listener);
  return () => window.removeEventListener(event, listener);
}
