// First of all: it makes schemas keep to the desktop app's policy, before any module defines one.
import '@/lib/environment';
import '@veltrana/design-system/styles.css';
import { StrictMode } from 'react';
import { createRoot } from 'react-dom/client';

import { AppRoot } from '@/app/AppRoot';
import { followBuilds } from '@/app/followBuilds';
import { createAppRouter } from '@/app/router';
import { titleBarProbe } from '@/app/titleBarProbe';
import { startAnalyticsClient } from '@/lib/analytics/analyticsClient';
import { captureAttributionOnNavigation } from '@/lib/attribution/capture';
import { captureAttributionTokenFromUrl } from '@/lib/attribution/token';
import { restoreSessionErrorReference, webAuthClient } from '@/lib/auth/webAuthClient';
import { hasOwnTitleBar, isDesktop } from '@/lib/desktop/bridge';
import { refreshIdentityCookies } from '@/lib/identity';
import { reportError } from '@/lib/logger';
import { componentRootOptions, startMonitoring, traceRouter } from '@/lib/monitoring';
import { getColorSchemeController } from '@/stores/fullscreenMode.store';
import { isSupportViewTab } from '@/stores/supportView.store';

declare global {
  interface Window {
    /** Tells the boot script that the app runs. The answer: whether a recovery reload brought it here. */
    clearScriptTimeout?: () => boolean;
  }
}

startMonitoring();
getColorSchemeController();
if (window.clearScriptTimeout?.()) {
  reportError(new Error('App started after an automatic start recovery'), {
    handledBy: 'boot-recovery',
    operation: 'boot.recovered',
    origin: 'boot',
  });
}

captureAttributionOnNavigation();
captureAttributionTokenFromUrl();
// Staff who look at a customer's account must leave no trace that looks like the customer's.
const isSupportView = isSupportViewTab();
if (!isSupportView) {
  if (!isDesktop) void refreshIdentityCookies();
  startAnalyticsClient();
}
if (hasOwnTitleBar) window.veltranaTitleBarProbe = titleBarProbe;

const router = createAppRouter();
traceRouter(router);
followBuilds(router);

const element = document.getElementById('root');
if (!element) throw new Error('Root element not found!');

if (!element.hasChildNodes()) {
  const root = createRoot(element, componentRootOptions);
  const initialSessionResult = await webAuthClient
    .getSession()
    .catch((error: unknown) => ({ data: null, error }));
  if (initialSessionResult.error) restoreSessionErrorReference(initialSessionResult.error);

  root.render(
    <StrictMode>
      <AppRoot initialSessionResult={initialSessionResult} router={router} />
    </StrictMode>,
  );
}
