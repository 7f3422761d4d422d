/*
 * Drives one window's page over the browser's DevTools protocol and presents it as an emitter of
 * Electron's events. The first `loadURL` opens a tab, and `attach` gives it the page scripts and
 * listeners. From then on `#listen` turns the browser's events into emitted ones and keeps the
 * address and the flags for leaving and crashing current. Addresses change form on the way:
 * `toWeb` before a navigation, `toApp` for what the browser reports. Messages from the page go to
 * `receivePageMessage`, whose answers return to the script context that sent them.
 */
import { randomUUID } from 'node:crypto';
import { EventEmitter } from 'node:events';
import { readFileSync } from 'node:fs';

import type { HandlerDetails, Rectangle, WindowOpenHandlerResponse } from 'electron';

import { Page } from '../browser/page.ts';
import { whenBrowserRuns } from '../browser/running.ts';
import { openTab, type Tab } from '../browser/tabs.ts';
import { createDeferred } from '../deferred.ts';
import { isPrevented, shellEvent } from '../events.ts';
import { getAddresses } from '../origin/schemes.ts';
import { OWN_PATH } from '../origin/server.ts';
import { createPageScripts } from '../page/scripts.ts';
import type { BrowserWindow } from './browser-window.ts';
import { isHeadless } from './command-line.ts';
import {
  type ConsoleMessage,
  toConsoleMessage,
  toExceptionMessage,
  toLogMessage,
} from './console-message.ts';
import { downloadUrl } from './downloads.ts';
import { describeMenu } from './menu.ts';
import { createImage } from './native-image.ts';
import { toErrorCode } from './net-errors.ts';
import { receivePageMessage } from './page-messages.ts';
import { createPageView } from './page-view.ts';
import { defaultSession, listPreloadScripts } from './session.ts';
import { isHookInstalled, passOnAnswer } from './web-request.ts';

type OpenHandler = (details: HandlerDetails) => WindowOpenHandlerResponse;

// Electron counts zoom in steps of a fifth.
const ZOOM_BASE = 1.2;

export class WebContents extends EventEmitter {
  readonly id: number;
  readonly session = defaultSession;

  readonly #window: BrowserWindow;
  readonly #preload: string | undefined;
  readonly #secret = randomUUID();
  /**
   * Field initialisers run from top to bottom: `#page` has to stand above `#view`, and both above
   * the fields further down that borrow their functions.
   */
  readonly #page = new Page();
  readonly #view = createPageView(this.#page);

  #url = '';
  /**
   * Raised before the first await in `loadURL`, so that a second load in the meantime waits for
   * the tab instead of opening another.
   */
  #isOpening = false;
  /**
   * Notes that `mayLeave` has agreed, so that the browser's own question gets a yes without asking
   * the program again. The next navigation of the main frame clears it, even one that ends on an
   * error page.
   */
  #isLeaving = false;
  /** Then there is nobody to ask. */
  #isCrashed = false;
  #hasDevTools = false;
  #openHandler: OpenHandler | undefined;
  /**
   * Grants from `mayOpen` that `mayKeep` has not used up yet.
   */
  #allowedWindows = 0;
  #openedAddress = '';

  constructor(window: BrowserWindow, preload?: string) {
    super();
    this.id = window.id;
    this.#window = window;
    this.#preload = preload;
  }

  // ————— Loading —————

  async loadURL(url: string) {
    const address = getAddresses().toWeb(url);
    // A window's page appears with its first address: an app window belongs to the origin that it is opened with.
    if (!this.#page.tab && !this.#isOpening) {
      this.#isOpening = true;
      // The tab starts on one of the shell's own pages at the target's origin; `#listen` skips
      // addresses under OWN_PATH, so this one raises no `did-navigate` and leaves `#url` alone.
      const waitingPage = `${new URL(address).origin}${OWN_PATH}window`;
      await this.attach(await openTab(waitingPage, this.#window.getNormalBounds(), isHeadless()));
      await this.#window.place();
    }
    await this.#page.whenAttached();
    if (!(await this.mayLeave())) return;

    // The listener is on before the command goes out, because the page may finish loading before
    // the answer to `Page.navigate` is handled. A failed navigation takes it off again, or it
    // would stay until some later load.
    const finished = createDeferred();
    this.once('did-finish-load', finished.resolve);
    const { errorText } = await this.#page.send('Page.navigate', { url: address });
    if (errorText) {
      this.off('did-finish-load', finished.resolve);
      throw this.#reportFailure(errorText.replace(/^net::/, ''), url);
    }
    await finished.promise;
  }

  /**
   * Emits the failure and gives back an error for the caller to throw. The name comes without its
   * prefix: `net::ERR_FAILED` arrives as `ERR_FAILED`, which `toErrorCode` turns into the number.
   */
  #reportFailure(name: string, url: string) {
    const errno = toErrorCode(name);
    this.emit('did-fail-load', shellEvent(), errno, name, url, true, 1, 1);
    return Object.assign(new Error(`${name} (${errno}) loading '${url}'`), { errno, code: name, url });
  }

  reload = () => void this.#reload(false);
  reloadIgnoringCache = () => void this.#reload(true);

  async #reload(ignoreCache: boolean) {
    if (await this.mayLeave()) await this.#page.send('Page.reload', { ignoreCache });
  }

  /**
   * Asks the page, and then the program, whether the document may go. Chromium's own question would come later, and
   * another client of its protocol could answer it first. As in Electron, a window that closes asks in any case, and
   * otherwise only a page that somebody has touched.
   */
  async mayLeave({ isClosing = false } = {}) {
    if (!this.#url || this.#isCrashed) return true;
    // The script reports whether a listener objected. An evaluation that fails counts as no
    // objection, so a page that is already gone does not block the way.
    const isRefused = await this.#page
      .evaluate(
        `(() => {
          if (!${isClosing} && !navigator.userActivation.hasBeenActive) return false;
          const event = document.createEvent('BeforeUnloadEvent');
          event.initEvent('beforeunload', false, true);
          window.dispatchEvent(event);
          return event.defaultPrevented || event.returnValue !== '';
        })()`,
      )
      .catch(() => false);
    // The program is asked only after a refusal, and the sense turns round there: preventing
    // `will-prevent-unload` overrules the page and lets it go.
    this.#isLeaving = !isRefused || isPrevented(this, 'will-prevent-unload');
    return this.#isLeaving;
  }

  // ————— What it shows —————

  getURL = () => this.#url;
  getTitle = () => this.#window.getTitle();
  getType = () => 'window';
  isDestroyed = () => this.#window.isDestroyed();

  get mainFrame() {
    return this.createFrame(this.#url);
  }

  createFrame(url: string) {
    const frame = {
      url,
      origin: url.split('/').slice(0, 3).join('/'),
      name: '',
      parent: null,
      frames: [],
      isDestroyed: this.isDestroyed,
      send: (channel: string, ...args: unknown[]) => this.send(channel, ...args),
      executeJavaScript: (code: string) => this.executeJavaScript(code),
      collectJavaScriptCallStack: () => Promise.resolve(undefined),
    };
    return Object.assign(frame, { top: frame });
  }

  async capturePage(area?: Rectangle) {
    const options = area ? { clip: { ...area, scale: 1 } } : {};
    const { data } = await this.#page.send('Page.captureScreenshot', options);
    return createImage(Buffer.from(data, 'base64'));
  }

  getZoomFactor = this.#view.getZoomFactor;
  setZoomFactor = this.#view.setZoomFactor;
  /**
   * The level is the exponent: level 0 is factor 1, level 2 is 1.2 × 1.2 = 1.44, and the logarithm
   * leads from 1.44 back to 2.
   */
  getZoomLevel = () => Math.log(this.getZoomFactor()) / Math.log(ZOOM_BASE);
  setZoomLevel = (level: number) => this.setZoomFactor(ZOOM_BASE ** level);
  setColorScheme = this.#view.setColorScheme;

  // ————— Talking to it —————

  send(channel: string, ...args: unknown[]) {
    this.#page.tell({ type: 'push', channel, args });
  }

  showMenu() {
    this.#page.tell({ type: 'menu', menu: describeMenu() });
  }

  hasSecret = (secret: string) => secret === this.#secret;

  executeJavaScript = (code: string, userGesture = false) => this.#page.evaluate(code, userGesture);

  edit(command: string) {
    void this.executeJavaScript(`document.execCommand(${JSON.stringify(command)})`, true);
  }

  /**
   * Copies from inside the page: a capturing listener puts the text in place of the selection, and
   * stops the event so that listeners after it cannot change the data. `execCommand` calls it
   * before it returns, which is why it can be removed right away; the browser may want a user
   * gesture for this, hence the `true`.
   */
  async copyToSystem(text: string) {
    const code = `((text) => {
      const onCopy = (event) => {
        event.clipboardData.setData('text/plain', text);
        event.preventDefault();
        event.stopImmediatePropagation();
      };
      window.addEventListener('copy', onCopy, true);
      document.execCommand('copy');
      window.removeEventListener('copy', onCopy, true);
    })(${JSON.stringify(text)})`;
    await this.executeJavaScript(code, true).catch(() => {}); // the window has closed
  }

  downloadURL = (url: string) => downloadUrl(url, this);

  // ————— Windows —————

  getOwnerWindow = () => this.#window;
  focus = () => this.#window.focus();
  isFocused = () => this.#window.isFocused();
  close = (options?: { waitForBeforeUnload?: boolean }) =>
    options?.waitForBeforeUnload ? this.#window.close() : this.#window.destroy();

  setWindowOpenHandler(handler: OpenHandler) {
    this.#openHandler = handler;
  }

  /** Answers a page that asks before it opens a window. */
  mayOpen(url: string, frameName: string, features: string) {
    const disposition = features ? 'new-window' : 'foreground-tab';
    const referrer = { url: this.#url, policy: 'strict-origin-when-cross-origin' as const };
    const answer = this.#openHandler?.({ url, frameName, features, disposition, referrer });
    const isAllowed = answer?.action !== 'deny';
    if (isAllowed) this.#allowedWindows++;
    return isAllowed;
  }

  /** Judges a window that is there already. Not every one was asked for: a click may be kept from the shell's script. */
  mayKeep() {
    // A grant left over from `mayOpen` is used first. Without one the program is asked now, about
    // the last address from `Page.windowOpen`; a yes raises the count from 0 to 1 and the next
    // line lowers it back to 0, while a no leaves it at 0.
    const isAllowed = this.#allowedWindows > 0 || this.mayOpen(this.#openedAddress, '', '');
    if (isAllowed) this.#allowedWindows--;
    return isAllowed;
  }

  openDevTools() {
    this.#hasDevTools = true;
    if (isHeadless()) return;
    void this.#page.whenAttached().then(async ({ id: targetId }) => {
      const { devTools } = await whenBrowserRuns();
      await devTools.send('Target.openDevTools', { targetId }).catch(() => {}); // an older Chromium
    });
  }
  closeDevTools() {
    this.#hasDevTools = false;
  }
  toggleDevTools = () => (this.#hasDevTools ? this.closeDevTools() : this.openDevTools());

  // ————— The browser's page behind it —————

  getDevToolsTargetId = () => this.#page.tab?.id;
  whenAttached = this.#page.whenAttached;

  async attach(tab: Tab) {
    const { platform, arch, versions } = process;
    const settings = {
      schemes: getAddresses().schemes,
      secret: this.#secret,
      webContentsId: this.id,
      process: { platform, arch, versions },
      menu: describeMenu(),
    };
    const files = [...listPreloadScripts(), ...(this.#preload ? [this.#preload] : [])];
    const bridges = files.map((path) => readFileSync(path, 'utf8'));
    const scripts = createPageScripts(settings, bridges);

    // Listening starts before the page is attached, so that events from the attachment itself are
    // not missed. `watchRequests` has to follow, as it does nothing for a page without a tab.
    this.#listen(tab);
    void tab.gone.then(() => this.#window.takeEnd());
    await this.#page.attach(tab, scripts, (message, contextId) => {
      receivePageMessage(this, message, (answer) => this.#page.answer(answer, contextId));
    });
    await this.watchRequests();
  }

  /** Answers pause only when the program wants to see their headers. */
  async watchRequests() {
    if (!isHookInstalled() || !this.#page.tab) return;
    await this.#page.send('Fetch.enable', { patterns: [{ urlPattern: 'http*', requestStage: 'Response' }] });
  }

  #listen({ id: mainFrameId, devTools }: Tab) {
    devTools.on('Page.frameStartedLoading', ({ frameId }) => {
      if (frameId === mainFrameId) this.emit('did-start-loading');
    });
    devTools.on('Page.frameStoppedLoading', ({ frameId }) => {
      if (frameId === mainFrameId && this.#url) this.emit('did-stop-loading');
    });
    devTools.on('Page.frameNavigated', ({ frame }) => {
      if (frame.parentId || frame.url === 'about:blank' || new URL(frame.url).pathname.startsWith(OWN_PATH))
        return;
      this.#isLeaving = false;
      // An `unreachableUrl` marks the browser's error page: the leaving is over by then, but
      // `#url` keeps the address from before.
      if (frame.unreachableUrl) return;
      this.#url = getAddresses().toApp(frame.url);
      this.emit('did-navigate', shellEvent(), this.#url, 200, '');
    });
    devTools.on('Page.navigatedWithinDocument', ({ url, frameId }) => {
      if (frameId !== mainFrameId) return;
      this.#url = getAddresses().toApp(url);
      this.emit('did-navigate-in-page', shellEvent(), this.#url, true);
    });
    devTools.on('Page.domContentEventFired', () => {
      this.showMenu(); // it may have changed since the page was attached
      if (this.#url) this.emit('dom-ready', shellEvent());
    });
    devTools.on('Page.loadEventFired', () => {
      if (!this.#url) return;
      this.emit('did-finish-load', shellEvent());
      this.#window.takeFirstLoad();
    });
    devTools.on('Page.javascriptDialogOpening', ({ type }) => {
      if (type !== 'beforeunload') return;
      // Accepting lets the page go. After a yes from `mayLeave` the program is not asked again; a
      // navigation that the page starts itself arrives without one, and then `will-prevent-unload`
      // decides.
      const accept = this.#isLeaving || isPrevented(this, 'will-prevent-unload');
      devTools.send('Page.handleJavaScriptDialog', { accept }).catch(() => {}); // answered by another client
    });
    devTools.on('Page.windowOpen', ({ url }) => {
      this.#openedAddress = getAddresses().toApp(url);
    });
    devTools.on('Fetch.requestPaused', (request) => {
      passOnAnswer(devTools, this.id, request).catch(() => {}); // the request is gone
    });

    devTools.on('Runtime.consoleAPICalled', (call) => this.#print(toConsoleMessage(call)));
    devTools.on('Runtime.exceptionThrown', (thrown) => this.#print(toExceptionMessage(thrown)));
    devTools.on('Log.entryAdded', ({ entry }) => this.#print(toLogMessage(entry)));
    devTools.on('Inspector.targetReloadedAfterCrash', () => (this.#isCrashed = false));
    devTools.on('Inspector.targetCrashed', () => {
      this.#isCrashed = true;
      this.emit('render-process-gone', shellEvent(), { reason: 'crashed', exitCode: 1 });
    });
  }

  #print(message: ConsoleMessage) {
    const levelNumber = ['debug', 'info', 'warning', 'error'].indexOf(message.level);
    const event = shellEvent({ ...message, frame: this.mainFrame });
    this.emit('console-message', event, levelNumber, message.message, message.lineNumber, message.sourceId);
  }
}
