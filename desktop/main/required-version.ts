import { DESKTOP_VERSION_PATH } from '../shared/routes';
import { parseRequiredVersionResponse } from '../shared/update-state';
import type { HttpClient } from './http-client';

const REQUIRED_VERSION_TIMEOUT_MS = 10_000;

/** Asks the backend which version it demands. Null when it has nothing to say; fails when it can't be asked. */
export async function fetchRequiredVersion(backendUrl: string, httpClient: HttpClient) {
  const response = await httpClient(backendUrl + DESKTOP_VERSION_PATH, {
    headers: new Headers({ accept: 'application/json' }),
    method: 'GET',
    signal: AbortSignal.timeout(REQUIRED_VERSION_TIMEOUT_MS),
  });
  // Whoever stands between program and backend must not decide what is required.
  if (response.status >= 300 && response.status < 400) throw new Error(`Redirected (${response.status})`);
  return response.ok ? parseRequiredVersionResponse(await response.json()) : null;
}
