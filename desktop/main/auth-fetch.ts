import tls from 'node:tls';

import { type BeforeSendResponse, type OnBeforeSendHeadersListenerDetails, session } from 'electron';

import { askAgainInTime, fetchWithPatience } from '@/lib/api/patience';

import { httpClient } from './http-client';

/** Names the origin of a request that goes through the shell, until it is on its way. */
const ORIGIN_MARK = 'x-veltrana-origin';

/** The road of the authentication client. Somebody waits for its answers: for the way back from the browser, for one. */
export function fetchForAuth(...[target, options]: Parameters<typeof fetch>): Promise<Response> {
  const send = (signal = options?.signal) => fetchWithPatience(target, { ...options, signal }, fetchByRoute);
  return options?.method === 'GET' ? askAgainInTime(send, options.signal) : send();
}

/**
 * The client has to name an origin that the shell's network stack replaces, so it speaks through Node's `fetch`. That
 * knows no proxies: where the system prescribes one, as universities and courts do, its requests take the road of all
 * others, and get their origin back on the way.
 */
async function fetchByRoute(...[target, options]: Parameters<typeof fetch>): Promise<Response> {
  const url = target instanceof Request ? target.url : String(target);
  const route = await session.defaultSession.resolveProxy(url);
  return route === 'DIRECT'
    ? fetchAsSystemTrusts(target, options)
    : fetchThroughShell(new Request(target, options));
}

function fetchThroughShell({ body, headers, method, signal, url }: Request) {
  session.defaultSession.webRequest.onBeforeSendHeaders({ urls: [`${new URL(url).origin}/*`] }, nameOrigin);
  headers.set(ORIGIN_MARK, headers.get('origin') ?? '');
  headers.delete('origin');
  return httpClient(url, { body, headers, method, signal });
}

function nameOrigin(
  { requestHeaders }: OnBeforeSendHeadersListenerDetails,
  send: (changed: BeforeSendResponse) => void,
) {
  const { [ORIGIN_MARK]: origin, ...others } = requestHeaders;
  send({ requestHeaders: origin ? { ...others, Origin: origin } : others });
}

/**
 * For people whose virus scanner or network looks into their connections. Their system trusts the certificates that
 * this takes, and so does the shell, but Node has to be told.
 */
async function fetchAsSystemTrusts(...request: Parameters<typeof fetch>): Promise<Response> {
  try {
    return await fetch(...request);
  } catch (error) {
    // Nothing has been sent yet: the connection never came about.
    if (!isCertificateRefused(error) || !trustSystemCertificates()) throw error;
    return fetch(...request);
  }
}

function isCertificateRefused(error: unknown) {
  const { cause } = error as { cause?: { code?: unknown } };
  return /CERT|SIGNATURE/.test(String(cause?.code));
}

/** Only when needed, because reading the system's store takes its time. An older Node cannot do it. */
function trustSystemCertificates() {
  const { getCACertificates, setDefaultCACertificates } = tls as Partial<CertificateStores>;
  if (!getCACertificates || !setDefaultCACertificates) return false;
  setDefaultCACertificates([...getCACertificates('default'), ...getCACertificates('system')]);
  return true;
}

type CertificateStores = {
  getCACertificates: (store: 'default' | 'system') => string[];
  setDefaultCACertificates: (certificates: string[]) => void;
};
