/*
 * Keeps the program's idea of a window, its bounds, state, visibility and focus, and carries it
 * over to the browser's window by DevTools commands. When the program changes bounds or state, the
 * record changes at once, place() queues the work in the browser, and the events follow when that
 * is done. Changes noticed by the page come the other way through takeReport(), which updates the
 * record and sends nothing back. Every way of closing ends in #end(), which takes the window out
 * of the shared `windows` and may end the program.
 */
import { EventEmitter } from 'node:events';

import type { BrowserWindowConstructorOptions, Rectangle } from 'electron';

import type { DevTools, Protocol } from '../browser/protocol.ts';
import { whenBrowserRuns } from '../browser/running.ts';
import type { Tab } from '../browser/tabs.ts';
import { isPrevented, shellEvent } from '../events.ts';
import { app } from './app.ts';
import { isHeadless } from './command-line.ts';
import { findContents, findWindow, windows } from './registry.ts';
import { screen } from './screen.ts';
import { WebContents } from './web-contents.ts';

type WindowState = 'normal' | 'minimized' | 'maximized' | 'fullscreen';

/**
 * `normal` has no events of its own: coming back to it is told by the `leave` name of the state
 * before.
 */
const CHANGES: Record<WindowState, { enter: string; leave: string }> = {
  normal: { enter: '', leave: '' },
  minimized: { enter: 'minimize', leave: 'restore' },
  maximized: { enter: 'maximize', leave: 'unmaximize' },
  fullscreen: { enter: 'enter-full-screen', leave: 'leave-full-screen' },
};

let lastId = 0;

export class BrowserWindow extends EventEmitter {
  readonly id = ++lastId;
  readonly webContents: WebContents;

  #title: string;
  #bounds: Rectangle; // of the normal state
  #state: WindowState = 'normal';
  /**
   * The state that was left last, which restore() needs to bring a minimized window back as it
   * was.
   */
  #stateBefore: WindowState = 'normal';
  #isVisible: boolean;
  #isFocused = false;
  #isDestroyed = false;
  #isShownOnce = false;
  #isPlaced: boolean; // by the program; otherwise the window manager finds a place
  /**
   * While this is above zero, what the browser says about size and state may be out of date, and
   * takeReport() ignores it.
   */
  #placements = 0; // under way
  #placed: Promise<unknown> = Promise.resolve();

  constructor(options: BrowserWindowConstructorOptions = {}) {
    super();
    const { width = 800, height = 600, x, y, show = true, title = app.getName(), webPreferences } = options;
    const { workArea } = screen.getPrimaryDisplay();
    this.#title = title;
    this.#isVisible = show;
    // Both coordinates are needed. With one alone, the position is not sent to the browser.
    this.#isPlaced = x !== undefined && y !== undefined;
    // Centred in the work area by default: 800×600 in 1920×1080 at 0,0 gives x 560 and y 240. A
    // window larger than the area is cut to its size and starts at its corner.
    this.#bounds = {
      x: x ?? workArea.x + Math.max(0, Math.round((workArea.width - width) / 2)),
      y: y ?? workArea.y + Math.max(0, Math.round((workArea.height - height) / 2)),
      width: Math.min(width, workArea.width),
      height: Math.min(height, workArea.height),
    };
    this.webContents = new WebContents(this, webPreferences?.preload);
    // Registered before the events go out, so that their listeners find the window among the
    // others. They run before the constructor returns.
    windows.add(this);
    app.emit('browser-window-created', shellEvent(), this);
    app.emit('web-contents-created', shellEvent(), this.webContents);
  }

  static getAllWindows = () => [...windows];
  static fromWebContents = (contents?: WebContents) => contents?.getOwnerWindow() ?? null;
  static fromId = (id: number) => findContents(id)?.getOwnerWindow() ?? null;

  loadURL = (url: string) => this.webContents.loadURL(url);
  getTitle = () => this.#title;
  setTitle(title: string) {
    this.#title = title;
  }

  // ————— Closing —————

  close() {
    void this.requestClose();
  }

  /** The program may refuse, and then the page. */
  async requestClose() {
    // A window that is gone counts as willing, so that quitting goes on to the next one.
    if (this.#isDestroyed) return true;
    if (isPrevented(this, 'close')) return false;
    if (!(await this.webContents.mayLeave({ isClosing: true }))) return false;
    this.destroy();
    return true;
  }

  destroy() {
    if (this.#isDestroyed) return;
    // A window that has no tab yet has nothing to close in the browser.
    const targetId = this.webContents.getDevToolsTargetId();
    if (targetId) {
      void whenBrowserRuns().then(({ devTools }) =>
        devTools.send('Target.closeTarget', { targetId }).catch(() => {}),
      );
    }
    // The program hears `closed` without waiting for the browser, whose failure to close the tab
    // is ignored.
    this.#end();
  }

  isDestroyed = () => this.#isDestroyed;

  /** The user closed the browser's window: the program hears of it too late to refuse. */
  takeEnd() {
    // If destroy() came first, news of the browser's closed window stops here, and `closed` is not
    // emitted twice.
    if (this.#isDestroyed) return;
    this.emit('close', shellEvent());
    this.#end();
  }

  /**
   * The window leaves the set before `closed` goes out, so listeners see just the windows that
   * remain.
   */
  #end() {
    this.#isDestroyed = true;
    windows.delete(this);
    this.webContents.emit('destroyed');
    this.emit('closed');
    // During a quit the app itself goes on after the last window, and `window-all-closed` is not
    // emitted.
    if (windows.size > 0 || app.isQuitting) return;
    // emit() gives false when nobody listens; then the program quits. With a listener, the
    // decision is the program's.
    if (!app.emit('window-all-closed')) app.quit();
  }

  // ————— Showing —————

  show() {
    this.#isVisible = true;
    // isVisible() is false for a minimized window, so showing has to restore it as well.
    if (this.#state === 'minimized') this.restore();
    this.emit('show');
    this.focus();
  }
  hide() {
    // This changes the record that isVisible() answers from; no command goes to the browser.
    this.#isVisible = false;
    this.emit('hide');
  }
  isVisible = () => this.#isVisible && this.#state !== 'minimized';

  focus() {
    void this.#inBrowser(({ id: targetId }, devTools) =>
      devTools.send('Target.activateTarget', { targetId }),
    );
    // Focus is recorded without waiting for the browser. A later takeReport() with the same value
    // then emits nothing.
    this.#setFocused(true);
  }
  blur = () => this.#setFocused(false);
  isFocused = () => this.#isFocused;

  #setFocused(isFocused: boolean) {
    if (isFocused === this.#isFocused) return;
    // The others lose the focus first, so at most one window has it, and `blur` comes before the
    // new `focus`. The inner calls pass false and go no deeper.
    if (isFocused) for (const window of windows) if (window !== this) window.#setFocused(false);
    this.#isFocused = isFocused;
    const name = isFocused ? 'focus' : 'blur';
    this.emit(name, shellEvent());
    app.emit(`browser-window-${name}`, shellEvent(), this);
  }

  takeFirstLoad() {
    // Later loads of the page do not emit `ready-to-show` again.
    if (this.#isShownOnce) return;
    this.#isShownOnce = true;
    this.emit('ready-to-show');
  }

  // ————— Size and place —————

  maximize() {
    this.#isVisible = true;
    this.#change('maximized');
  }
  unmaximize = () => this.#state === 'maximized' && this.#change('normal');
  isMaximized = () => this.#state === 'maximized';
  minimize = () => this.#change('minimized');
  /**
   * A window minimized while maximized comes back maximized; from any state but minimized the way
   * leads to normal.
   */
  restore = () => this.#change(this.#state === 'minimized' ? this.#stateBefore : 'normal');
  isMinimized = () => this.#state === 'minimized';
  setFullScreen = (isFullScreen: boolean) => this.#change(isFullScreen ? 'fullscreen' : 'normal');
  isFullScreen = () => this.#state === 'fullscreen';

  /**
   * The getters give the new state at once, while the event waits until the browser's window has
   * been through its placement. Asking for the present state does nothing.
   */
  #change(state: WindowState) {
    const tell = this.#takeState(state);
    if (tell) void this.place().then(tell);
  }

  /** Gives the function that tells the program, if there is anything to tell. */
  #takeState(state: WindowState) {
    const before = this.#state;
    if (state === before) return undefined;
    this.#stateBefore = before;
    this.#state = state;
    // From maximized to normal `enter` is empty, so `unmaximize` is emitted. From maximized to
    // fullscreen it is `enter-full-screen` alone.
    return () => this.emit(CHANGES[state].enter || CHANGES[before].leave);
  }

  /**
   * A copy, so that a caller who alters it does not alter the record.
   */
  getNormalBounds = () => ({ ...this.#bounds });
  /**
   * The normal bounds stay untouched while maximized, as the way back to normal needs them.
   */
  getBounds = () =>
    this.#state === 'maximized' ? { ...screen.getPrimaryDisplay().workArea } : this.getNormalBounds();
  getSize = () => [this.getBounds().width, this.getBounds().height];

  setBounds(bounds: Partial<Rectangle>) {
    // Once set, this stays set: every later placement sends the position along with the size.
    this.#isPlaced ||= bounds.x !== undefined;
    // Sides that are not given keep their values: `{ width: 900 }` leaves place and height alone.
    const isPlaced = this.#takeBounds({ ...this.#bounds, ...bounds });
    void this.place().then(isPlaced);
  }

  /** The page has noticed a change. Without a display only the program makes any. */
  takeReport(isFocused: boolean) {
    this.#setFocused(isFocused);
    if (isHeadless()) return;
    void this.#inBrowser(async ({ id: targetId }, devTools) => {
      const { bounds } = await devTools.send('Browser.getWindowForTarget', { targetId });
      // Checked after the answer has come, since a placement may have begun while it was on its
      // way.
      if (this.#placements > 0) return; // it is still on its way
      const { windowState = 'normal', left: x = 0, top: y = 0, width = 0, height = 0 } = bounds;
      // The size of a maximized or minimized window must not overwrite the normal bounds. Events
      // go out at once here, because the browser's window is already there.
      if (windowState === 'normal') this.#takeBounds({ x, y, width, height })();
      this.#takeState(windowState)?.();
    });
  }

  /** Gives the function that tells the program. */
  #takeBounds(bounds: Rectangle) {
    const before = this.#bounds;
    this.#bounds = bounds;
    // From 800×600 to 900×600 in the same place gives `resize` and `resized`, but no `move`. Equal
    // bounds give no event.
    const isResized = before.width !== bounds.width || before.height !== bounds.height;
    const isMoved = before.x !== bounds.x || before.y !== bounds.y;
    return () => {
      for (const name of isResized ? ['resize', 'resized'] : []) this.emit(name);
      for (const name of isMoved ? ['move', 'moved'] : []) this.emit(name);
    };
  }

  /** Puts the browser's window where, and how, this one says it is: one change after the other. */
  place() {
    this.#placements++;
    // The count goes down even after a failure; otherwise takeReport() would ignore the browser
    // from then on.
    this.#placed = this.#placed
      .then(() => this.#inBrowser((tab, devTools) => this.#moveBrowserWindow(tab.id, devTools)))
      .finally(() => this.#placements--);
    return this.#placed;
  }

  /**
   * Bounds and state are read when the turn comes, not when place() was called, so a queued
   * placement applies the newest values.
   */
  async #moveBrowserWindow(targetId: string, devTools: DevTools) {
    const { x: left, y: top, width, height } = this.#bounds;
    const { windowId } = await devTools.send('Browser.getWindowForTarget', { targetId });
    const setBounds = (bounds: Protocol.Browser.Bounds) =>
      devTools.send('Browser.setWindowBounds', { windowId, bounds });

    await setBounds({ windowState: 'normal' }); // no other state takes a size
    // Spreading false adds nothing, so without a place of the program's choice the position is
    // left out.
    await setBounds({ width, height, ...(this.#isPlaced && { left, top }) });
    // Without a display a window has an unseen row of tabs, which would take its height from the page.
    if (isHeadless()) await devTools.send('Browser.setContentsSize', { windowId, width, height });
    // Last, because the steps above had to put the window into its normal state.
    if (this.#state !== 'normal') await setBounds({ windowState: this.#state });
  }

  /**
   * Commands given before the window has its tab wait here until it is attached.
   */
  async #inBrowser(run: (tab: Tab, devTools: DevTools) => Promise<unknown>) {
    const tab = await this.webContents.whenAttached();
    const { devTools } = await whenBrowserRuns();
    // A command that fails because the window has gone meanwhile is expected. Other errors are
    // logged and not passed on, so the placements queued behind still run.
    await run(tab, devTools).catch((error: unknown) => {
      if (!this.#isDestroyed) console.error(error);
    });
  }
}

/** A page has opened a window: the program may have it, or it closes before anyone sees it. */
export function takePopup(tab: Tab, openerId: string) {
  // The opener is known by its DevTools target. If no window has that target, the popup is closed.
  const opener = findWindow(({ webContents }) => webContents.getDevToolsTargetId() === openerId);
  if (opener?.webContents.mayKeep()) {
    // The new window is announced by the app's `browser-window-created` first, from its
    // constructor, and then by the opener's `did-create-window`.
    const window = new BrowserWindow();
    void window.webContents.attach(tab);
    opener.webContents.emit('did-create-window', window);
    return;
  }
  const { id: targetId, devTools } = tab;
  // The two commands take different connections: the first goes to the popup's own session, the
  // second to the browser's. Neither waits for the other.
  const ends = [
    devTools.send('Runtime.runIfWaitingForDebugger'), // the opener's script waits for this
    whenBrowserRuns().then((browser) => browser.devTools.send('Target.closeTarget', { targetId })),
  ];
  Promise.all(ends).catch(() => {}); // closed already
}
