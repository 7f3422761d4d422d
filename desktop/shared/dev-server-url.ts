const LOOPBACK_HOSTS = ['127.0.0.1', 'localhost', '[::1]'];

/** The development server that serves the page; released programs have none. */
export function readDevServerUrl(isPackaged: boolean, address: string | undefined): string | undefined {
  if (isPackaged || !address) return undefined;

  const { hostname, origin, protocol } = new URL(address);
  if (protocol !== 'http:' || !LOOPBACK_HOSTS.includes(hostname)) {
    throw new Error(`DESKTOP_DEV_URL must be a loopback http URL, got ${address}`);
  }
  return origin;
}
