import { backendRefusalMessage, type BackendRefusalReason } from '@veltrana/shared/client-errors';

import { isDesktop } from '@/lib/desktop/bridge';
import {
  DESKTOP_PROXY_ERROR_HEADER,
  DESKTOP_PROXY_NET_ERROR_HEADER,
  isDesktopNetErrorCode,
} from '@/lib/desktop/contract';
import { refreshIdentityCookiesThrottled } from '@/lib/identity';
import { supportViewFetch } from '@/lib/support-view/support-view';
import { isSupportViewTab } from '@/lib/support-view/supportView.store';

import { PROCEDURE_ENDPOINT } from './address';
import { takeAnswerAhead } from './answersAhead';
import { withClientHeaders } from './clientHeaders';
import { askAgainInTime, fetchWithPatience, type PatientRequest } from './patience';
import { announceRefusal, readRefusal } from './refusals';

/**
 * Sends a request to the backend as this page: with the user's cookies and the page's own headers. Answers come back as
 * they are, error statuses included. It fails where nobody behind the address took the request or the answer fails to
 * come, in words that the logger knows.
 */
export async function backendFetch(address: string | URL, options: PatientRequest = {}): Promise<Response> {
  const ahead = await takeAnswerAhead(address, options);
  if (ahead) return ahead;

  // On the desktop the main process keeps the identity, and in a support view nobody's visit goes on.
  if (!isDesktop && !isSupportViewTab()) refreshIdentityCookiesThrottled();
  const request: PatientRequest = {
    ...options,
    // With its cache, the browser holds a question back for 20 s while another window still waits for the same answer.
    cache: 'no-store',
    credentials: 'include',
    headers: withClientHeaders(options.headers),
  };
  const response = await fetchWithPatience(address, request, supportViewFetch);
  if (response.ok) return response;

  const failure = await findFailure(String(address), response);
  if (failure) throw failure;
  return response;
}

/** Asks the backend for something. */
export function askBackend(address: string | URL, options: PatientRequest = {}): Promise<Response> {
  return askAgainInTime((signal) => backendFetch(address, { ...options, signal }), options.signal);
}

export class BackendFetchError extends Error {
  override readonly name = 'BackendFetchError';

  constructor(
    message: string,
    readonly status?: number, // absent when no answer came from the backend
    readonly reason?: BackendRefusalReason, // when the backend turned this build away, or everybody
  ) {
    super(message);
  }
}

async function findFailure(address: string, response: Response) {
  const { headers, status } = response;
  const netError = headers.get(DESKTOP_PROXY_NET_ERROR_HEADER);
  if (headers.has(DESKTOP_PROXY_ERROR_HEADER) && netError) {
    const code = isDesktopNetErrorCode(netError) ? netError : 'other';
    return new BackendFetchError(`Desktop app could not reach the backend (${code})`);
  }

  const body = await readJson(response.clone());
  const refusal = readRefusal(body);
  if (refusal) {
    announceRefusal(refusal);
    return new BackendFetchError(backendRefusalMessage(refusal.reason), status, refusal.reason);
  }

  // Plain routes answer errors in forms of their own, for their callers to read.
  const isAnswered = !address.startsWith(PROCEDURE_ENDPOINT) || isProcedureError(body);
  return isAnswered ? undefined : new BackendFetchError(`Backend answered with HTTP ${status}`, status);
}

/** The error of one call, or of several that travelled together. */
function isProcedureError(body: unknown) {
  const answers = Array.isArray(body) ? body : [body];
  return answers.every((answer) => typeof (answer as { error?: unknown } | null)?.error === 'object');
}

async function readJson(response: Response): Promise<unknown> {
  try {
    return await response.json();
  } catch {
    return undefined;
  }
}
