/**
 * Runs in a world of its own at the start of every document and gives the program's bridge script what it has in
 * Electron: `require('electron')` with `ipcRenderer` and `contextBridge`.
 */
import { pack, unpack } from './codec.ts';
import { setMenu, showMenuOnDemand } from './menu-bar.ts';
import type {
  FromPage,
  HostMessage,
  PageMessage,
  PageSettings,
  SignedSyncMessage,
  SyncMessage,
} from './settings.ts';
import { type AnyFunction, connectWorlds } from './world-bridge.ts';

/**
 * The three `SHELL_` constants are not imported: they must be in scope before this code runs.
 */
declare const SHELL_PAGE: PageSettings;
declare const SHELL_SEND: (message: string) => void;
type Module = { exports: unknown };
/**
 * The order of these parameters has to match the call in `runBridgeScripts`.
 */
type BridgeScript = (
  require: (name: string) => unknown,
  module: Module,
  exports: unknown,
  process: object,
  global: typeof globalThis,
) => void;
declare const SHELL_BRIDGE_SCRIPTS: readonly BridgeScript[];

/**
 * Frames, `about:blank` and the shell's own waiting pages get no bridge and send nothing to the
 * main process.
 */
const isProgramPage =
  window === window.top && /^https?:$/.test(location.protocol) && !location.pathname.startsWith('/.shell/');
if (isProgramPage) start();

function start() {
  const { ipcRenderer, ask } = createIpcRenderer();

  // Answers the page's world in three ways. Opening a window and leaving the page need a decision
  // before the page's call or event returns, so they block; a permission gives a promise; the
  // rest, such as `copied`, is sent without an answer.
  const askHost = (type: unknown, details: unknown) => {
    switch (type) {
      case 'open-window':
      case 'navigate':
        return askSync({ type, ...(details as object) } as SyncMessage);
      case 'permission':
        return ask({ type, ...(details as object) } as Question);
      default:
        return send({ type, ...(details as object) } as PageMessage);
    }
  };
  // The two names are those of `main-world.ts` in reverse order; change them on both sides
  // together.
  const expose = connectWorlds(`${SHELL_PAGE.secret}:bridge`, `${SHELL_PAGE.secret}:main`, askHost);
  const contextBridge = {
    exposeInMainWorld: (key: string, api: unknown) => void expose(key, api),
  };

  reportWindow();
  showMenuOnDemand(SHELL_PAGE.menu, (id) => send({ type: 'menu-entry', id }));
  // Comes last, because a bridge script may expose its API or send messages as soon as it runs.
  runBridgeScripts({ ipcRenderer, contextBridge });
}

function send(message: PageMessage) {
  // The address is read for each message, since a page can change it without loading a new
  // document.
  SHELL_SEND(pack({ ...message, pageUrl: location.href } satisfies FromPage<PageMessage>));
}

function askSync(message: SyncMessage) {
  const { secret, webContentsId } = SHELL_PAGE;
  const request = new XMLHttpRequest();
  // The `false` makes the request synchronous: the page's thread stands still until the main
  // process has answered.
  request.open('POST', '/.shell/sync', false);
  request.send(
    pack({ ...message, pageUrl: location.href, secret, webContentsId } satisfies SignedSyncMessage),
  );
  const answer = unpack(request.responseText) as { value?: unknown; error?: unknown };
  // The main process's error travels inside a successful answer and is thrown only here, in the
  // caller's stack.
  if (answer.error) throw answer.error;
  return answer.value;
}

type Question = Extract<PageMessage, { number: number }>;

function createIpcRenderer() {
  const listeners = new Map<string, AnyFunction[]>();
  // The questions still without an answer, by number.
  const waiting = new Map<number, { resolve: AnyFunction; reject: AnyFunction }>();
  let lastNumber = 0;

  const ask = (question: Omit<Question, 'number'>) =>
    new Promise((resolve, reject) => {
      // Noted before it is sent, so that the answer finds its entry. The first question has number
      // 1.
      waiting.set(++lastNumber, { resolve, reject });
      send({ ...question, number: lastNumber } as Question);
    });

  const ipcRenderer = {
    on(channel: string, listener: AnyFunction) {
      // Each change makes a new array. A listener that removes itself during a push therefore
      // doesn't make the loop in `receive` skip the next one.
      listeners.set(channel, [...(listeners.get(channel) ?? []), listener]);
      return this;
    },
    off(channel: string, listener: AnyFunction) {
      const all = listeners.get(channel) ?? [];
      // Of a listener added twice, the later entry goes. For an unknown one the index is -1 and
      // `toSpliced(-1, 0)` removes nothing.
      const index = all.lastIndexOf(listener);
      listeners.set(channel, all.toSpliced(index, index < 0 ? 0 : 1));
      return this;
    },
    send: (channel: string, ...args: unknown[]) => send({ type: 'send', channel, args }),
    sendSync: (channel: string, ...args: unknown[]) => askSync({ type: 'send-sync', channel, args }),
    invoke: (channel: string, ...args: unknown[]) => ask({ type: 'invoke', channel, args } as Question),
    removeListener(channel: string, listener: AnyFunction) {
      return this.off(channel, listener);
    },
  };

  const receive = (text: string) => {
    const message = unpack(text) as HostMessage;
    switch (message.type) {
      case 'push':
        for (const listener of listeners.get(message.channel) ?? []) {
          try {
            listener({ sender: ipcRenderer, ports: [] }, ...message.args);
          } catch (error) {
            reportError(error); // one listener's fault is not the next one's
          }
        }
        break;
      case 'answer': {
        // A number is good for one answer, as its entry is deleted with it.
        const { resolve, reject } = waiting.get(message.number)!;
        waiting.delete(message.number);
        if (message.error) reject(message.error);
        else resolve(message.value);
        break;
      }
      case 'menu':
        setMenu(message.menu);
        break;
      default:
        // Fails to compile when `HostMessage` gains a type that has no case here.
        message satisfies never;
    }
  };
  // The way in for the main process: it calls this global with a packed message.
  Object.assign(globalThis, { SHELL_RECEIVE: receive });

  return { ipcRenderer, ask };
}

/** Chromium tells nobody outside that the user did something to a window; the page notices. */
function reportWindow() {
  const report = () => send({ type: 'window', isFocused: document.hasFocus() });
  for (const name of ['focus', 'blur', 'resize', 'pageshow']) window.addEventListener(name, report);
  document.addEventListener('visibilitychange', report);
  document.addEventListener('mouseenter', report); // back from the title bar
  // The first report, as no event need follow the start.
  report();
}

function runBridgeScripts(electron: object) {
  const require = (name: string) => {
    if (/^electron(?:\/renderer)?$/.test(name)) return electron;
    throw new Error(`module not found: ${name}`);
  };
  // The fixed entries stand after the spread, so they win over entries of the same name in the
  // settings.
  const process = {
    ...SHELL_PAGE.process,
    env: {},
    argv: [],
    type: 'renderer',
    sandboxed: true,
    contextIsolated: true,
  };
  for (const script of SHELL_BRIDGE_SCRIPTS) {
    // Each script has its own `module`, but all share the same `electron` and `process` objects.
    const module: Module = { exports: {} };
    script(require, module, module.exports, process, globalThis);
  }
}
