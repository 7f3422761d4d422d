/*
 * Carries one download from its announcement to its final state. `start` offers the item to the
 * registered listener and settles where the file goes, while the caller goes on collecting the
 * bytes in a temporary file. `finish` waits for that decision, copies the file to its place and
 * emits `done`. `start` has to come first, because `finish` awaits the promise that it stores.
 */
import { EventEmitter } from 'node:events';
import { copyFile, mkdir, rm } from 'node:fs/promises';
import { dirname, join } from 'node:path';

import type { SaveDialogOptions } from 'electron';

import { shellEvent } from '../events.ts';
import { showSaveDialog } from './dialog.ts';
import { getPath } from './paths.ts';
import type { WebContents } from './web-contents.ts';

type State = 'progressing' | 'completed' | 'cancelled' | 'interrupted';

/** Where a download comes from: the browser, or a request of the shell's own. */
export type Source = {
  urlChain: string[];
  fileName: string;
  cancel: () => void;
};

let announce: (item: DownloadItem, contents?: WebContents) => boolean = () => true;

/** `listener` tells whether the program wants the download. */
export function onDownload(listener: typeof announce) {
  announce = listener;
}

export class DownloadItem extends EventEmitter {
  savePath = '';

  readonly #source: Source;
  #state: State = 'progressing';
  #dialogOptions: SaveDialogOptions = {};
  /**
   * Stays undefined when the program refuses the download, so `finish` finds no path and a
   * completed transfer ends as 'cancelled'.
   */
  #target: Promise<string> | undefined;

  constructor(source: Source) {
    super();
    this.#source = source;
  }

  getURL = () => this.#source.urlChain.at(-1)!;
  getURLChain = () => this.#source.urlChain;
  getFilename = () => this.#source.fileName;
  getState = () => this.#state;
  getSavePath = () => this.savePath;
  getSaveDialogOptions = () => this.#dialogOptions;

  setSavePath(path: string) {
    this.savePath = path;
  }
  setSaveDialogOptions(options: SaveDialogOptions) {
    this.#dialogOptions = options;
  }
  cancel() {
    // Once `finish` has settled the state, a cancel does nothing.
    if (this.#state === 'progressing') this.#source.cancel();
  }

  /** Asks the program, and then, unless it named a path, the user. The bytes arrive meanwhile. */
  start(contents?: WebContents) {
    if (!announce(this, contents)) {
      this.cancel();
      return;
    }
    // A listener that calls `setSavePath` while it is being asked spares the user the dialog.
    this.#target = this.savePath ? Promise.resolve(this.savePath) : this.#ask();
  }

  async #ask() {
    const defaultPath = join(getPath('downloads'), this.getFilename());
    // The program's options are spread last, so a `defaultPath` among them replaces the one in the
    // downloads folder.
    const { canceled, filePath } = await showSaveDialog({ defaultPath, ...this.#dialogOptions });
    if (canceled) this.cancel();
    else this.savePath = filePath;
    return this.savePath;
  }

  progress() {
    this.emit('updated', shellEvent(), 'progressing');
  }

  /** Moves the finished file to its place. */
  async finish(state: State, receivedFile: string) {
    const path = await this.#target;
    // All bytes may have arrived without anybody naming a place: 'completed' with an empty path
    // becomes 'cancelled', while 'interrupted' stays as it is.
    this.#state = state === 'completed' && !path ? 'cancelled' : state;
    if (this.#state === 'completed' && path) {
      try {
        await mkdir(dirname(path), { recursive: true });
        // A copy also works when the target lies on another file system, where a rename would
        // fail.
        await copyFile(receivedFile, path);
      } catch (error) {
        console.error('Download not saved:', error);
        this.#state = 'interrupted';
      }
    }
    // With `force` a file that does not exist raises no error, so `done` still goes out.
    await rm(receivedFile, { force: true });
    this.emit('done', shellEvent(), this.#state);
  }
}
