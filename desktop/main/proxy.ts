/*
 * Wires the session, identity and HTTP functions of the main process into one forwarder. It is
 * created when the module loads, so the addresses and the app version are fixed from then on.
 */
import { app } from 'electron';

import {
  clearLocalSession,
  getCookieHeader,
  refreshAuthState,
  refreshUnknownAuthState,
  requestAuthRoute,
} from './auth';
import { config } from './config';
import { createForwarder } from './forwarder';
import { httpClient } from './http-client';
import { refreshIdentity } from './identity';

export const forwardToBackend = createForwarder({
  appOrigin: config.appOrigin,
  appVersion: app.getVersion(),
  backendOrigin: config.backendOrigin,
  backendUrl: config.backendUrl,
  clearLocalSession,
  getCookieHeader,
  httpClient,
  refreshAuthState,
  refreshUnknownAuthState,
  refreshIdentity,
  requestAuthRoute,
});
