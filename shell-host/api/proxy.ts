import { switches } from './command-line.ts';

/** Chromium's word for the way to an address: `DIRECT`, or the proxy that the command line names for the whole system. */
export function resolveProxy(url: string) {
  const proxy = switches.get('proxy-server');
  const { hostname } = new URL(url);
  const isThisMachine = /^(?:localhost|127\.\d+\.\d+\.\d+|\[::1\])$|\.localhost$/.test(hostname);
  return proxy && !isThisMachine ? `PROXY ${proxy}` : 'DIRECT';
}
