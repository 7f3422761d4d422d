import { spawn } from 'node:child_process';
import { EventEmitter } from 'node:events';
import { existsSync, mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { Readable, Writable } from 'node:stream';

import { findChromium } from '../../scripts/chromium.ts';
import type { DevTools } from './protocol.ts';

export type Chromium = Awaited<ReturnType<typeof startChromium>>;

type Options = {
  /** The folder that keeps local storage and everything else that lasts. */
  profile: string;
  switches: ReadonlyMap<string, string>;
  isHeadless: boolean;
  onLog?: (text: string) => void;
};

// What a program's own window should not do.
const STANDARD_SWITCHES = [
  'no-first-run',
  'no-default-browser-check',
  'test-type',
  'disable-sync',
  'disable-extensions',
  'disable-component-update',
  'disable-background-networking',
  'disable-default-apps',
  'disable-search-engine-choice-screen',
  'disable-popup-blocking',
  'disable-breakpad',
  'disable-dev-shm-usage',
  'disable-back-forward-cache', // every load runs the bridge script
  'keep-alive-for-test', // a program may outlive its last window
];

// A browser that is still closing holds the profile; the new one then hands over to it and ends.
const START_ATTEMPTS = 40;
const START_PAUSE_MS = 250;

/**
 * Chromium as a child process, spoken to over a pipe: that needs no port and no library, and the browser ends when
 * this process does, however it ends.
 */
export async function startChromium(options: Options) {
  writeFirstPreferences(options.profile);
  for (let attempt = 1; ; attempt++) {
    const browser = launch(options);
    try {
      const { product } = await browser.devTools.send('Browser.getVersion');
      return { ...browser, version: product.replace(/^.*\//, '') };
    } catch (error) {
      const exitCode = await browser.exited;
      if (exitCode !== 0 || attempt === START_ATTEMPTS) {
        throw new Error(`Chromium did not start (exit code ${exitCode})\n${browser.getLog()}`, {
          cause: error,
        });
      }
      await new Promise((resolve) => setTimeout(resolve, START_PAUSE_MS));
    }
  }
}

/** Nobody wants to be asked whether the program should speak another language; no switch says so. */
function writeFirstPreferences(profile: string) {
  const path = join(profile, 'Default', 'Preferences');
  if (existsSync(path)) return;
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, JSON.stringify({ translate: { enabled: false } }));
}

function launch({ profile, switches, isHeadless, onLog }: Options) {
  const program = findChromium();
  if (!program) {
    throw new Error('No Chromium found. Install one, or name its executable in VELTRANA_CHROMIUM.');
  }
  const all = new Map([
    ...STANDARD_SWITCHES.map((name): [string, string] => [name, '']),
    ['password-store', 'basic'],
    ...switches,
    ['user-data-dir', profile],
    ['remote-debugging-pipe', ''],
    ['no-startup-window', ''],
  ]);
  if (isHeadless) all.set('headless', '').set('screen-info', '{1920x1080}');
  if (isRoot()) all.set('no-sandbox', '');
  else all.delete('no-sandbox');

  const args = [...all].map(([name, value]) => (value ? `--${name}=${value}` : `--${name}`));
  const child = spawn(program, args, {
    stdio: ['ignore', 'ignore', 'pipe', 'pipe', 'pipe'],
    detached: true, // a Ctrl-C is for the program, which then lets the browser write what it has to
  });
  const exited = new Promise<number | null>((resolve) => {
    child.once('exit', resolve);
    child.once('error', () => resolve(null));
  });

  let log = '';
  child.stderr?.setEncoding('utf8').on('data', (text: string) => {
    log = (log + text).slice(-4000);
    onLog?.(text);
  });
  const [, , , commands, answers] = child.stdio;

  return {
    ...connect(commands as Writable, answers as Readable),
    exited,
    getLog: () => log,
    kill: () => child.kill('SIGKILL'),
    /** A second call of the program opens a window without tabs or address bar in the running browser. */
    openAppWindow(address: string) {
      const quiet = ['--test-type', '--disable-infobars']; // no warning about the switches of the running browser
      const sandbox = isRoot() ? ['--no-sandbox'] : [];
      const args = [`--user-data-dir=${profile}`, `--app=${address}`, ...quiet, ...sandbox];
      spawn(program, args, { stdio: 'ignore' }).unref();
    },
  };
}

/** Chromium refuses to sandbox its pages for root, and only then may it go without. */
const isRoot = () => process.getuid?.() === 0;

type Message = {
  id?: number;
  method?: string;
  params?: unknown;
  sessionId?: string;
  result?: unknown;
  error?: { message: string };
};
type Pending = { method: string; resolve: (result: never) => void; reject: (error: Error) => void };

/** Messages are JSON texts, each closed by a zero byte. */
function connect(commands: Writable, answers: Readable) {
  const pending = new Map<number, Pending>();
  const sessions = new Map<string, EventEmitter>();
  let lastId = 0;
  let isClosed = false;
  let rest: Buffer[] = [];

  const close = () => {
    isClosed = true;
    for (const { method, reject } of pending.values()) reject(new Error(`${method}: the browser has ended`));
    pending.clear();
  };
  commands.on('error', () => {}); // the browser ended first; `close` tells the callers
  answers.on('close', close);
  answers.on('data', (data: Buffer) => {
    let start = 0;
    for (let end = data.indexOf(0); end >= 0; end = data.indexOf(0, start)) {
      receive(JSON.parse(Buffer.concat([...rest, data.subarray(start, end)]).toString()) as Message);
      rest = [];
      start = end + 1;
    }
    if (start < data.length) rest.push(data.subarray(start));
  });

  function receive({ id, method, params, sessionId = '', result, error }: Message) {
    if (id === undefined) {
      sessions.get(sessionId)?.emit(method!, params);
      return;
    }
    const call = pending.get(id);
    pending.delete(id);
    if (error) call?.reject(new Error(`${call.method}: ${error.message}`));
    else call?.resolve(result as never);
  }

  function openSession(sessionId = ''): DevTools {
    const events = new EventEmitter();
    sessions.set(sessionId, events);
    return {
      on: (name, listener) => void events.on(name, listener),
      send: (method, params) =>
        new Promise((resolve, reject) => {
          if (isClosed) return reject(new Error(`${method}: the browser has ended`));
          pending.set(++lastId, { method, resolve, reject });
          commands.write(
            `${JSON.stringify({ id: lastId, method, params, sessionId: sessionId || undefined })}\0`,
          );
        }),
    };
  }

  return {
    devTools: openSession(),
    openSession,
    closeSession: (sessionId: string) => sessions.delete(sessionId),
  };
}
