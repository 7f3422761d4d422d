// First of all: it makes schemas keep to the desktop app's policy, before any module defines one.
import '@/lib/environment';
import { StrictMode } from 'react';
import { createRoot } from 'react-dom/client';

import { AppRoot } from '@/app/AppRoot';
import { closeLayersOnBack } from '@/app/closeLayersOnBack';
import { countDoubleClickOnce } from '@/app/countDoubleClickOnce';
import { followBuilds } from '@/app/followBuilds';
import { createAppRouter, loadScreenData } from '@/app/router';
import type { LiveSession } from '@/app/session';
import { showFocusWhole } from '@/app/showFocusWhole';
import { surviveTranslation } from '@/app/surviveTranslation';
import { titleBarProbe } from '@/app/titleBarProbe';
import { watchWaiting } from '@/app/watchWaiting';
import { startAnalyticsClient } from '@/lib/analytics/analyticsClient';
import { initProductAnalytics } from '@/lib/analytics/productAnalytics';
import { captureAttributionOnNavigation } from '@/lib/attribution/capture';
import { captureAttributionTokenFromUrl } from '@/lib/attribution/token';
import { startUtmDebugLogger } from '@/lib/attribution/utmDebugLogger';
import { restoreSessionErrorReference, webAuthClient } from '@/lib/auth/webAuthClient';
import { hasOwnTitleBar, isDesktop } from '@/lib/desktop/bridge';
import { refreshIdentityCookies } from '@/lib/identity';
import { reportError } from '@/lib/logger';
import { componentRootOptions, startMonitoring, traceRouter } from '@/lib/monitoring';
import { isSupportViewTab } from '@/lib/support-view/supportView.store';
import { useInitializationStore } from '@/lib/survey/initialization.store';
import { startSurveyTool } from '@/lib/survey/surveyTool';
import { getColorSchemeController } from '@/stores/fullscreenMode.store';
import { loadScreenCode } from '@/utils/loadScreenCode';
import { whenIdle } from '@/utils/whenIdle';

declare global {
  interface Window {
    /** Tells the boot script that the app runs. The answer: whether a recovery reload brought it here. */
    clearScriptTimeout?: () => boolean;
  }
}

startMonitoring();
countDoubleClickOnce();
showFocusWhole();
surviveTranslation();
getColorSchemeController();
if (window.clearScriptTimeout?.()) {
  reportError(new Error('App started after an automatic start recovery'), {
    handledBy: 'boot-recovery',
    operation: 'boot.recovered',
    origin: 'boot',
  });
}

// Staff who look at a customer's account must leave no trace that looks like the customer's.
const isSupportView = isSupportViewTab();
if (!isSupportView) {
  captureAttributionOnNavigation();
  captureAttributionTokenFromUrl();
  startUtmDebugLogger();
  if (!isDesktop) void refreshIdentityCookies();
  startSurveyTool(useInitializationStore.getState().setInitializationState);
  startAnalyticsClient();
}
if (hasOwnTitleBar) window.veltranaTitleBarProbe = titleBarProbe;

const router = createAppRouter();
traceRouter(router);
if (!isSupportView) initProductAnalytics(router);
followBuilds(router);
watchWaiting(router);
closeLayersOnBack(router);
whenIdle(() => window.answersAhead?.clear()); // they are about the first page, and somebody else may sign in later

const element = document.getElementById('root');
if (!element) throw new Error('Root element not found!');

if (!element.hasChildNodes()) void showApp(element);

async function showApp(container: HTMLElement) {
  const root = createRoot(container, componentRootOptions);
  const sessionRead = readFirstSession();
  void loadScreenCode(router); // most who open a page may see it: no need to wait for the session
  const initialSessionResult = await sessionRead;
  if (initialSessionResult.data) loadScreenData(router);
  if (initialSessionResult.error) restoreSessionErrorReference(initialSessionResult.error);

  root.render(
    <StrictMode>
      <AppRoot initialSessionResult={initialSessionResult} router={router} />
    </StrictMode>,
  );
}

/** From the store that the app follows: anything else would ask the backend twice. */
function readFirstSession() {
  return new Promise<LiveSession>((resolve) => {
    webAuthClient.$store.atoms.session!.subscribe((session: LiveSession) => {
      if (!session.isPending) resolve(session);
    });
  });
}
