import type { VeltranaDesktop } from './channels';
import { DESKTOP_APP_ORIGIN, drawsOwnTitleBar } from './contract';

declare global {
  interface Window {
    veltranaDesktop?: VeltranaDesktop;
  }
}

/** The way to the main process, or null outside the desktop app. */
export function getDesktopBridge(): VeltranaDesktop | null {
  return typeof window === 'undefined' ? null : (window.veltranaDesktop ?? null);
}

// The bridge is there before any page script or never, so both are settled once.
export const isDesktop = getDesktopBridge() !== null;
export const hasOwnTitleBar = drawsOwnTitleBar(getDesktopBridge()?.platform.platform ?? '');

/** In the desktop app the page calls the backend under its own origin; the main process forwards. */
export const DESKTOP_PROXY_BASE = DESKTOP_APP_ORIGIN;

/** The website's page that offers the desktop program. */
export const DESKTOP_DOWNLOAD_PATH = '/download';
