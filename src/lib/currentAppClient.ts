import { CLIENT_VERSION_PATTERN } from '@veltrana/shared/observability';

import { getDesktopBridge, isDesktop } from './desktop/bridge';

/** Which program shows this page. */
export type AppClient = 'desktop' | 'mobile-app' | 'web';

export function getCurrentAppClient(): AppClient {
  if (isDesktop) return 'desktop';
  return isMobileApp() ? 'mobile-app' : 'web';
}

/** What the page can ask of the phone app around it. */
export type MobileAppBridgeMessage =
  | { type: 'downloadFile'; filename: string; url: string }
  | { type: 'openExternalUrl'; url: string }
  | { type: 'goBack' };

/** Whether there was a phone app to post to; nothing tells if it acted. */
export function postToMobileApp(message: MobileAppBridgeMessage): boolean {
  const bridge = mobileAppBridge();
  bridge?.postMessage(JSON.stringify(message));
  return bridge !== undefined;
}

export function isMobileApp(): boolean {
  if (typeof window === 'undefined') return false;
  return injectedValues().isVeltranaMobileApp === true || window.isVeltranaMobileApp === true;
}

export function getMobileAppVersion(): string | null {
  if (typeof window === 'undefined') return null;
  return injectedValues().veltranaAppVersion || window.veltranaAppVersion || null;
}

export function getDesktopAppVersion(): string | undefined {
  return getDesktopBridge()?.platform.appVersion;
}

/** The client's version for headers and reports; a browser has none of its own. */
export function getClientRelease(): string | undefined {
  const release = getDesktopAppVersion() ?? String(import.meta.env.RELEASE ?? '');
  return CLIENT_VERSION_PATTERN.test(release) ? release : undefined;
}

type InjectedValues = { isVeltranaMobileApp?: unknown; veltranaAppVersion?: string };

/** The names are those of the phone app's web view. */
type MobileAppBridge = {
  injectedObjectJson?: () => string | undefined;
  postMessage: (message: string) => void;
};

declare global {
  interface Window extends InjectedValues {
    ReactNativeWebView?: MobileAppBridge;
  }
}

function mobileAppBridge() {
  return typeof window === 'undefined' ? undefined : window.ReactNativeWebView;
}

function injectedValues(): InjectedValues {
  const json = mobileAppBridge()?.injectedObjectJson?.();
  if (!json) return {};
  try {
    return (JSON.parse(json) ?? {}) as InjectedValues;
  } catch (error) {
    console.error('[WebView Bridge]', error);
    return {};
  }
}
