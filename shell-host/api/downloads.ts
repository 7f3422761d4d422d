/*
 * Turns downloads from two sources into `DownloadItem`s: those that the browser reports over its
 * DevTools protocol, and those that the program requests itself. Both collect their bytes in one
 * incoming folder and then hand the file to `finish`. `watchBrowserDownloads` empties and creates
 * that folder, and `downloadUrl` counts on finding it there.
 */
import { randomUUID } from 'node:crypto';
import { createWriteStream, mkdirSync, rmSync } from 'node:fs';
import { basename, join } from 'node:path';
import { pipeline } from 'node:stream/promises';

import type { Chromium } from '../browser/chromium.ts';
import { getAddresses } from '../origin/schemes.ts';
import { type Answer, ClientRequest } from './client-request.ts';
import { DownloadItem, type Source } from './download-item.ts';
import { getPath } from './paths.ts';
import { findWindow } from './registry.ts';
import type { WebContents } from './web-contents.ts';

/** Files wait here until they are whole and somebody has said where they go. */
const getIncomingFolder = () => join(getPath('sessionData'), 'Incoming');

/** Downloads that a page starts: links, and files that its script made. */
export async function watchBrowserDownloads(browser: Chromium) {
  const folder = getIncomingFolder();
  rmSync(folder, { recursive: true, force: true }); // what an earlier run left unfinished
  mkdirSync(folder, { recursive: true });
  const items = new Map<string, DownloadItem>();

  browser.devTools.on('Browser.downloadWillBegin', ({ guid, url, suggestedFilename, frameId }) => {
    const item = new DownloadItem({
      urlChain: [getAddresses().toApp(url)],
      fileName: suggestedFilename,
      // A cancel that the browser turns down must not surface as an unhandled rejection.
      cancel: () => void browser.devTools.send('Browser.cancelDownload', { guid }).catch(() => {}),
    });
    items.set(guid, item);
    // The main frame of a page shares its id with the page's DevTools target, which leads to the
    // window. Without a match the item starts without contents.
    item.start(findWindow(({ webContents }) => webContents.getDevToolsTargetId() === frameId)?.webContents);
  });
  browser.devTools.on('Browser.downloadProgress', ({ guid, state, filePath }) => {
    const item = items.get(guid);
    if (state === 'inProgress') {
      item?.progress();
      return;
    }
    // The entry goes before `finish` runs, so a second final report for the same guid finds no
    // item and does nothing.
    items.delete(guid);
    // Another client of the browser's protocol may have chosen another folder.
    void item?.finish(state === 'completed' ? 'completed' : 'cancelled', filePath ?? join(folder, guid));
  });
  // Sent after both listeners are in place, so that no event is missed. 'allowAndName' makes the
  // browser name each file by its guid, which is why the folder and the guid give the path above.
  await browser.devTools.send('Browser.setDownloadBehavior', {
    behavior: 'allowAndName',
    downloadPath: folder,
    eventsEnabled: true,
  });
}

/** Downloads that the program starts. */
export function downloadUrl(url: string, contents: WebContents) {
  const urlChain = [url];
  const request = new ClientRequest(url);
  // An aborted transfer fails like a broken one; this flag lets `receive` report 'cancelled'
  // instead of 'interrupted'.
  let isCancelled = false;

  // `describe` passes on this same array, so after redirects its last entry is the address that
  // names the file.
  request.on('redirect', (_statusCode, _method, target: string) => urlChain.push(target));
  request.on('response', (answer: Answer) => {
    if (answer.statusCode < 400) void receive(answer);
    else request.destroy(new Error(`HTTP ${answer.statusCode}`));
  });
  request.on('error', () => {
    // A failed request gets an item too, so that the program hears `done` with 'interrupted'.
    const item = new DownloadItem(describe());
    item.setSavePath(join(getPath('downloads'), item.getFilename())); // nothing to ask the user about
    item.start(contents);
    void item.finish('interrupted', '');
  });
  request.end();

  function describe(headers: Answer['headers'] = {}): Source {
    return {
      urlChain,
      fileName: toFileName(String(headers['content-disposition'] ?? ''), urlChain.at(-1)!),
      cancel: () => {
        isCancelled = true;
        request.abort();
      },
    };
  }

  async function receive(answer: Answer) {
    const item = new DownloadItem(describe(answer.headers));
    const file = join(getIncomingFolder(), randomUUID());
    item.start(contents);

    answer.on('data', () => item.progress());
    // Both outcomes become a value, so `finish` runs after a broken transfer as well and removes
    // the partial file.
    const state = await pipeline(answer, createWriteStream(file)).then(
      () => 'completed' as const,
      () => 'interrupted' as const,
    );
    await item.finish(isCancelled ? 'cancelled' : state, file);
  }
}

/** The name that the server gives, else the last part of the address. */
export function toFileName(contentDisposition: string, url: string) {
  // The encoded form wins over the plain one: `filename="u.pdf"; filename*=UTF-8''%C3%9Cbung.pdf`
  // gives `Übung.pdf`.
  const encoded = /filename\*=(?:UTF-8|utf-8)''([^;]+)/.exec(contentDisposition)?.[1];
  // Group 1 is a quoted name that may contain escaped quotes, group 2 a bare one up to the next
  // semicolon.
  const plain = /filename="((?:\\.|[^"\\])*)"|filename=([^;]+)/.exec(contentDisposition);
  const name = encoded
    ? decodeURIComponent(encoded)
    : (plain?.[1]?.replaceAll(/\\(.)/g, '$1') ?? plain?.[2]?.trim());
  // `basename` cuts folders off, so `../../secret` becomes `secret`. The path `/` leaves an empty
  // name, which becomes `download`.
  return basename(name ?? decodeURIComponent(new URL(url).pathname)) || 'download';
}
