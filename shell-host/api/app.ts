/*
 * Holds the program's life from ready to exit, with its name, version and dealings with the
 * system, under the member names of Electron's `app`. announceReady() marks the start and lets
 * those go on who wait for whenReady(). quit() asks `before-quit`, then the windows in turn, then
 * `will-quit`, and goes on to exit() if none refuses; exit() itself asks nobody. Windows read
 * isQuitting as they close, so that the last one does not set off another quit.
 */
import { spawn } from 'node:child_process';
import { EventEmitter } from 'node:events';

import type { AboutPanelOptionsOptions, RelaunchOptions } from 'electron';

import { closeBrowser } from '../browser/running.ts';
import { createDeferred } from '../deferred.ts';
import { isPrevented, shellEvent } from '../events.ts';
import { program } from '../program.ts';
import { commandLine } from './command-line.ts';
import { dialog } from './dialog.ts';
import { closeExternalBrowser } from './external-browser.ts';
import { getPath, setPath } from './paths.ts';
import { setProtocolClient } from './protocol-clients.ts';
import { findWindow, windows } from './registry.ts';
import * as singleInstance from './single-instance.ts';

/**
 * In milliseconds: the uptime comes in seconds, so after 5 seconds this is the current time less
 * 5000.
 */
const START_TIME = Date.now() - process.uptime() * 1000;

const ready = createDeferred();
let isReady = false;

class App extends EventEmitter {
  commandLine = commandLine;
  getPath = getPath;
  setPath = setPath;

  #isQuitting = false;
  #isExiting = false;
  #relaunch: RelaunchOptions | undefined;
  #aboutPanel: AboutPanelOptionsOptions = {};

  // ————— The program —————

  get isPackaged() {
    return !process.defaultApp;
  }
  get name() {
    return this.getName();
  }
  set name(name: string) {
    this.setName(name);
  }
  getName = () => program.name;
  setName(name: string) {
    program.name = name;
  }
  getVersion = () => program.version;
  getAppPath = () => program.folder;

  get userAgentFallback() {
    const { chrome, electron } = process.versions;
    // A space or other sign in the name would break up the product token: `My App` becomes
    // `MyApp`.
    const name = program.name.replaceAll(/\W/g, '');
    return `Mozilla/5.0 (${process.platform}; ${process.arch}) AppleWebKit/537.36 (KHTML, like Gecko) ${name}/${program.version} Chrome/${chrome} Electron/${electron} Safari/537.36`;
  }

  // ————— Start and end —————

  isReady = () => isReady;
  whenReady = () => ready.promise;

  quit() {
    // A second call while the windows are still being asked does nothing, so no window is asked
    // twice at once.
    if (this.#isQuitting || isPrevented(this, 'before-quit')) return;
    this.#isQuitting = true;
    void this.#closeWindows();
  }

  async #closeWindows() {
    // Windows are asked one after the other. Those that agree leave the set during the loop, which
    // iteration over a Set allows; those closed before a refusal stay closed.
    for (const window of windows) {
      if (await window.requestClose()) continue;
      this.#isQuitting = false; // a window refused, and the program stays
      return;
    }
    // A refusal here comes after the windows have closed: the program runs on without them, and a
    // later quit() asks again.
    if (isPrevented(this, 'will-quit')) this.#isQuitting = false;
    else this.exit();
  }

  /** Tells a window that closed whether the program is on its way out anyway. */
  get isQuitting() {
    return this.#isQuitting;
  }

  /**
   * The quick way out: neither `before-quit` nor the windows' `close` is heard, and `quit` is
   * emitted once at most.
   */
  exit(exitCode = 0) {
    if (this.#isExiting) return;
    this.#isExiting = true;
    this.#isQuitting = true;
    this.emit('quit', shellEvent(), exitCode);
    // The order matters: the lock is released before the next copy starts, so that the copy can
    // get it, and the process ends last. It ends even if closing a browser fails.
    void Promise.all([closeBrowser(), closeExternalBrowser()]).finally(() => {
      singleInstance.releaseLock();
      if (this.#relaunch) startAgain(this.#relaunch);
      process.exit(exitCode);
    });
  }

  /**
   * Starts nothing yet. The options wait for exit(), and a later call replaces them.
   */
  relaunch(options: RelaunchOptions = {}) {
    this.#relaunch = options;
  }

  requestSingleInstanceLock(additionalData?: unknown) {
    const launch = { argv: process.argv, workingDirectory: process.cwd(), additionalData };
    return singleInstance.requestLock(launch, (later) => {
      // Another launch may come in before this one is ready. Its event waits until the `ready`
      // listeners have run, as these may set up what the handler needs.
      void this.whenReady().then(() =>
        this.emit('second-instance', shellEvent(), later.argv, later.workingDirectory, later.additionalData),
      );
    });
  }

  // ————— The system around it —————

  setAsDefaultProtocolClient = (protocol: string, path = process.execPath, args: string[] = []) =>
    setProtocolClient(protocol, { path, args });

  setAboutPanelOptions(options: AboutPanelOptionsOptions) {
    this.#aboutPanel = options;
  }
  showAboutPanel() {
    const {
      applicationName = program.name,
      applicationVersion = program.version,
      copyright,
    } = this.#aboutPanel;
    const detail = [applicationVersion, copyright].filter(Boolean).join('\n');
    void dialog.showMessageBox({ type: 'info', message: applicationName, detail, buttons: ['OK'] });
  }

  focus() {
    // Without a visible window the first one in the set gets the focus, and without any window
    // nothing happens.
    (findWindow((window) => window.isVisible()) ?? [...windows][0])?.focus();
  }
  isInApplicationsFolder = () => true;
  moveToApplicationsFolder = () => false;

  getAppMetrics = () => {
    // The figure is in kilobytes: 104857600 bytes give 102400. It serves as the peak, too, since
    // no earlier values are kept.
    const workingSetSize = Math.round(process.memoryUsage.rss() / 1024);
    const cpu = { percentCPUUsage: 0, idleWakeupsPerSecond: 0 };
    const memory = { workingSetSize, peakWorkingSetSize: workingSetSize };
    return [{ pid: process.pid, type: 'Browser', creationTime: START_TIME, cpu, memory }];
  };
  getGPUInfo = () => Promise.resolve({ gpuDevice: [] });
}

export const app = new App();

/**
 * Listeners of `ready` already find isReady() true. If one throws, the error still goes to the
 * caller, but whenReady() resolves all the same and nobody waits forever.
 */
export function announceReady() {
  isReady = true;
  try {
    app.emit('ready', shellEvent(), {});
  } finally {
    ready.resolve();
  }
}

function startAgain({ execPath = process.execPath, args = process.argv.slice(1) }: RelaunchOptions) {
  // Detached, without shared streams and unreferenced, the new process can outlive this one.
  spawn(execPath, args, { detached: true, stdio: 'ignore' }).unref();
}
