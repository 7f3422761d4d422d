import { isLoopbackHost } from './loopback';

/** The development server that serves the page; released programs have none. */
export function readDevServerUrl(isPackaged: boolean, address: string | undefined): string | undefined {
  if (isPackaged || !address) return undefined;

  const { hostname, origin, protocol } = new URL(address);
  if (protocol !== 'http:' || !isLoopbackHost(hostname)) {
    throw new Error(`DESKTOP_DEV_URL must be a loopback http URL, got ${address}`);
  }
  return origin;
}
