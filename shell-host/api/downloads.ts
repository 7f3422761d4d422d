import { EventEmitter } from 'node:events';
import { createWriteStream, mkdtempSync, rmSync } from 'node:fs';
import { copyFile, mkdir, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { basename, dirname, join } from 'node:path';
import { pipeline } from 'node:stream/promises';

import type { SaveDialogOptions } from 'electron';

import type { Chromium } from '../browser/chromium.ts';
import { shellEvent } from '../events.ts';
import { getAddresses } from '../origin/schemes.ts';
import { type Answer, ClientRequest } from './client-request.ts';
import { showSaveDialog } from './dialog.ts';
import { getPath } from './paths.ts';
import { findWindow } from './registry.ts';
import type { WebContents } from './web-contents.ts';

type State = 'progressing' | 'completed' | 'cancelled' | 'interrupted';

/** Where a download comes from: the browser, or a request of the shell's own. */
type Source = {
  urlChain: string[];
  fileName: string;
  mimeType: string;
  contentDisposition: string;
  totalBytes: number;
  cancel: () => void;
};

let announce: (item: DownloadItem, contents?: WebContents) => boolean = () => true;

/** `listener` tells whether the program wants the download. */
export function onDownload(listener: typeof announce) {
  announce = listener;
}

class DownloadItem extends EventEmitter {
  savePath = '';

  readonly #source: Source;
  readonly #startTime = Date.now() / 1000;
  #state: State = 'progressing';
  #receivedBytes = 0;
  #totalBytes: number;
  #dialogOptions: SaveDialogOptions = {};
  #target: Promise<string> | undefined;

  constructor(source: Source) {
    super();
    this.#source = source;
    this.#totalBytes = source.totalBytes;
  }

  getURL = () => this.#source.urlChain.at(-1)!;
  getURLChain = () => this.#source.urlChain;
  getFilename = () => this.#source.fileName;
  getMimeType = () => this.#source.mimeType;
  getContentDisposition = () => this.#source.contentDisposition;
  getState = () => this.#state;
  getReceivedBytes = () => this.#receivedBytes;
  getTotalBytes = () => this.#totalBytes;
  getStartTime = () => this.#startTime;
  getSavePath = () => this.savePath;
  getSaveDialogOptions = () => this.#dialogOptions;

  setSavePath(path: string) {
    this.savePath = path;
  }
  setSaveDialogOptions(options: SaveDialogOptions) {
    this.#dialogOptions = options;
  }
  cancel() {
    if (this.#state === 'progressing') this.#source.cancel();
  }

  /** Asks the program, and then, unless it named a path, the user. The bytes arrive meanwhile. */
  start(contents?: WebContents) {
    if (!announce(this, contents)) {
      this.cancel();
      return;
    }
    this.#target = this.savePath ? Promise.resolve(this.savePath) : this.#ask();
  }

  async #ask() {
    const defaultPath = join(getPath('downloads'), this.getFilename());
    const { canceled, filePath } = await showSaveDialog({ defaultPath, ...this.#dialogOptions });
    if (canceled) this.cancel();
    else this.savePath = filePath;
    return this.savePath;
  }

  progress(receivedBytes: number, totalBytes = this.#totalBytes) {
    this.#receivedBytes = receivedBytes;
    this.#totalBytes = totalBytes;
    this.emit('updated', shellEvent(), 'progressing');
  }

  /** Moves the finished file to its place. */
  async finish(state: State, receivedFile: string) {
    const path = await this.#target;
    this.#state = state === 'completed' && !path ? 'cancelled' : state;
    if (this.#state === 'completed' && path) {
      try {
        await mkdir(dirname(path), { recursive: true });
        await copyFile(receivedFile, path);
      } catch (error) {
        console.error('Download not saved:', error);
        this.#state = 'interrupted';
      }
    }
    await rm(receivedFile, { force: true });
    this.emit('done', shellEvent(), this.#state);
  }
}

/** Downloads that a page starts: links, and files that its script made. */
export async function watchBrowserDownloads(browser: Chromium) {
  const folder = mkdtempSync(join(tmpdir(), 'shell-host-'));
  process.once('exit', () => rmSync(folder, { recursive: true, force: true }));
  const items = new Map<string, DownloadItem>();

  browser.devTools.on('Browser.downloadWillBegin', ({ guid, url, suggestedFilename, frameId }) => {
    const item = new DownloadItem({
      urlChain: [getAddresses().toApp(url)],
      fileName: suggestedFilename,
      mimeType: '',
      contentDisposition: '',
      totalBytes: 0,
      cancel: () => void browser.devTools.send('Browser.cancelDownload', { guid }).catch(() => {}),
    });
    items.set(guid, item);
    item.start(findWindow(({ webContents }) => webContents.getDevToolsTargetId() === frameId)?.webContents);
  });
  browser.devTools.on('Browser.downloadProgress', ({ guid, state, receivedBytes, totalBytes, filePath }) => {
    const item = items.get(guid);
    if (state === 'inProgress') {
      item?.progress(receivedBytes, totalBytes);
      return;
    }
    items.delete(guid);
    // Another client of the browser's protocol may have chosen another folder.
    void item?.finish(state === 'completed' ? 'completed' : 'cancelled', filePath ?? join(folder, guid));
  });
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
  let isCancelled = false;

  request.on('redirect', (_statusCode, _method, target: string) => urlChain.push(target));
  request.on('response', (answer: Answer) => void receive(answer));
  request.on('error', () => {
    const item = new DownloadItem(describe());
    item.start(contents);
    void item.finish('interrupted', '');
  });
  request.end();

  function describe(headers: Answer['headers'] = {}): Source {
    const contentDisposition = String(headers['content-disposition'] ?? '');
    return {
      urlChain,
      contentDisposition,
      fileName: toFileName(contentDisposition, urlChain.at(-1)!),
      mimeType: String(headers['content-type'] ?? '').split(';')[0]!,
      totalBytes: Number(headers['content-length'] ?? 0),
      cancel: () => {
        isCancelled = true;
        request.abort();
      },
    };
  }

  async function receive(answer: Answer) {
    const item = new DownloadItem(describe(answer.headers));
    const file = join(mkdtempSync(join(tmpdir(), 'shell-host-')), 'download');
    item.start(contents);

    let received = 0;
    answer.on('data', (chunk: Buffer) => item.progress((received += chunk.length)));
    const state = await pipeline(answer, createWriteStream(file)).then(
      () => (answer.statusCode < 400 ? 'completed' : 'interrupted'),
      () => 'interrupted' as const,
    );
    await item.finish(isCancelled ? 'cancelled' : state, file);
    await rm(dirname(file), { recursive: true, force: true });
  }
}

/** The name that the server gives, else the last part of the address. */
export function toFileName(contentDisposition: string, url: string) {
  const encoded = /filename\*=(?:UTF-8|utf-8)''([^;]+)/.exec(contentDisposition)?.[1];
  const plain = /filename="((?:\\.|[^"\\])*)"|filename=([^;]+)/.exec(contentDisposition);
  const name = encoded
    ? decodeURIComponent(encoded)
    : (plain?.[1]?.replaceAll(/\\(.)/g, '$1') ?? plain?.[2]?.trim());
  return basename(name ?? decodeURIComponent(new URL(url).pathname)) || 'download';
}
