import { randomUUID } from 'node:crypto';
import { EventEmitter } from 'node:events';

import { isPrevented } from '../events.ts';
import { onDownload } from './download-item.ts';
import { netFetch } from './net.ts';
import { setPermissionRequestHandler } from './permissions.ts';
import { protocol } from './protocol.ts';
import { resolveProxy } from './proxy.ts';
import { webRequest } from './web-request.ts';

/** Scripts that run in every page before the one that its window names. */
const preloadScripts = new Map<string, string>();
export const listPreloadScripts = () => [...preloadScripts.values()];

/** The one session of the program: the browser keeps one profile. */
export const defaultSession = Object.assign(new EventEmitter(), {
  protocol,
  webRequest,
  fetch: netFetch,
  resolveProxy: (url: string) => Promise.resolve(resolveProxy(url)),
  setPermissionRequestHandler,
  setPermissionCheckHandler() {},
  registerPreloadScript({ id = randomUUID(), filePath }: { id?: string; filePath: string }) {
    preloadScripts.set(id, filePath);
    return id;
  },
});

onDownload((item, contents) => !isPrevented(defaultSession, 'will-download', {}, item, contents));

export const session = { defaultSession, fromPartition: () => defaultSession };
