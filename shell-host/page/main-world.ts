/**
 * Runs in the page's own world at the start of every document, before any script of the page. Makes own-scheme
 * addresses work where stock Chromium does not know the scheme, and asks the main process where Chromium would open
 * a window or ask the user.
 */
import { createAddressMap } from '../origin/address.ts';
import type { PageSettings } from './settings.ts';
import { type AnyFunction, connectWorlds } from './world-bridge.ts';

declare const SHELL_PAGE: PageSettings;

/**
 * Knows the schemes that the settings held when this document started.
 */
const { toWeb } = createAddressMap(SHELL_PAGE.schemes);

/** A proxy keeps name, length and native look of the function that it stands for. */
function intercept<Target extends object, Name extends keyof Target>(
  target: Target | undefined,
  name: Name,
  apply: (original: AnyFunction, self: unknown, args: unknown[]) => unknown,
) {
  const original = target?.[name] as AnyFunction | undefined;
  // Not every document has every API; what is missing stays missing.
  if (!target || !original) return;
  const proxy = new Proxy(original, {
    // `apply` gets the original already tied to the object of the call, so the interceptors can
    // call it like a plain function.
    apply: (_original, self, args: unknown[]) =>
      apply((...own) => Reflect.apply(original, self, own), self, args),
  });
  Object.defineProperty(target, name, { value: proxy, configurable: true, writable: true });
}

function interceptConstructor(name: 'Request' | 'EventSource' | 'Worker') {
  const original = window[name];
  window[name] = new Proxy(original, {
    // `newTarget` is passed on so that a page's subclass still gets its own prototype.
    construct: (_original, [address, ...rest]: unknown[], newTarget) =>
      Reflect.construct(original, [mapAddress(address), ...rest], newTarget) as object,
  }) as never;
}

const NativeRequest = Request;
/**
 * A `Request` had its address mapped when it was made, and as text it would only be `[object
 * Request]`. Anything else, a `URL` too, is turned into text as the browser would do.
 */
const mapAddress = (address: unknown) =>
  address instanceof NativeRequest ? address : toWeb(String(address));

for (const name of ['Request', 'EventSource', 'Worker'] as const) interceptConstructor(name);
intercept(window, 'fetch', (fetch, _self, [address, ...rest]) => fetch(mapAddress(address), ...rest));
intercept(Navigator.prototype, 'sendBeacon', (send, _self, [address, ...rest]) =>
  send(mapAddress(address), ...rest),
);
// The rest is spread, not named: an explicit `undefined` for the third argument would make the
// request synchronous, while leaving it out keeps it asynchronous.
intercept(XMLHttpRequest.prototype, 'open', (open, _self, [method, address, ...rest]) =>
  open(method, mapAddress(address), ...rest),
);

/**
 * The same condition as in `bridge-world.ts`, as both ends of the connection must exist. Frames
 * still have their addresses mapped above.
 */
const isProgramPage = window === window.top && /^https?:$/.test(location.protocol) && !isWaitingPage();
if (isProgramPage) connectToHost();

/** New windows wait on a page of the shell's own for their first address. */
function isWaitingPage() {
  return location.pathname.startsWith('/.shell/');
}

function connectToHost() {
  // The callback runs when the bridge script exposes an API, and puts it on the page's `window`.
  const askHost = connectWorlds(`${SHELL_PAGE.secret}:main`, `${SHELL_PAGE.secret}:bridge`, (key, api) => {
    if (String(key) in window)
      throw new Error(`Cannot bind an API on top of an existing property: ${String(key)}`);
    // Neither writable nor configurable, so the page can't replace the API.
    Object.defineProperty(window, String(key), { value: freeze(api), enumerable: true });
  });
  openWindowsThroughHost(askHost);
  askBeforeLeaving(askHost);
  askForPermissions(askHost);
}

function freeze(value: unknown): unknown {
  // Views are left out because `Object.freeze` throws for a typed array with elements; functions
  // are returned as they are.
  if (typeof value !== 'object' || value === null || ArrayBuffer.isView(value)) return value;
  Object.values(value).forEach(freeze);
  return Object.freeze(value);
}

function openWindowsThroughHost(askHost: AnyFunction) {
  intercept(window, 'open', (open, _self, [address = '', frameName = '', features = '']) => {
    // `window.open()` without an address means `about:blank`; a relative address is resolved
    // against the current page.
    const url = new URL(toWeb(String(address)) || 'about:blank', location.href).href;
    // `window.open` has to return at once, so this question blocks. A refusal gives `null`, as a
    // blocked popup does.
    return askHost('open-window', { url, frameName, features }) ? open(url, frameName, features) : null;
  });

  const onClick = (event: MouseEvent) => {
    // The click may hit an element inside the link or in an open shadow root, so the whole path is
    // searched.
    const link = event.composedPath().find((node) => node instanceof HTMLAnchorElement);
    // This listener sits on `window`, so handlers on the elements below have run by now and may
    // have cancelled the click.
    if (!link?.href || event.defaultPrevented) return;
    const wantsWindow =
      link.target === '_blank' || event.ctrlKey || event.metaKey || event.shiftKey || event.button === 1;
    if (!wantsWindow) return;
    event.preventDefault();
    // Goes through the intercepted `open` above, which asks the main process.
    window.open(link.href, '', 'noopener');
  };
  window.addEventListener('click', onClick);
  // The middle button fires `auxclick`, not `click`. So does the right one, which must not open
  // anything.
  window.addEventListener('auxclick', (event) => event.button === 1 && onClick(event));
}

/** The main process may keep the page from leaving; an own-scheme address then goes where Chromium finds it. */
function askBeforeLeaving(askHost: AnyFunction) {
  window.navigation?.addEventListener('navigate', (event) => {
    const { url, sameDocument } = event.destination;
    // Moves within the document, downloads and navigations that can't be stopped are not asked
    // about.
    const isLeaving = event.cancelable && !sameDocument && event.downloadRequest === null;
    if (!isLeaving || /^(?:about|blob|data|javascript):/.test(url)) return;

    const address = toWeb(url);
    // An own-scheme address takes two rounds. The first cancels the navigation and starts one to
    // the mapped address after this event; in the second, `toWeb` changes nothing and the main
    // process is asked.
    if (address !== url) {
      event.preventDefault();
      setTimeout(() => location.assign(address)); // comes by here again
    } else if (!askHost('navigate', { url })) {
      event.preventDefault();
    }
  });
}

/** The main process decides before Chromium would ask the user. */
function askForPermissions(askHost: AnyFunction) {
  // The answer comes as a promise, so the interceptors below can wait without blocking the page.
  const isGranted = (permission: string, mediaTypes: string[] = []) =>
    askHost('permission', { permission, mediaTypes }) as Promise<boolean>;
  const refuse = () => {
    throw new DOMException('Permission denied', 'NotAllowedError');
  };

  intercept(window.Notification, 'requestPermission', async (request) =>
    (await isGranted('notifications')) ? request() : 'denied',
  );
  intercept(window.MediaDevices?.prototype, 'getUserMedia', async (getMedia, _self, [constraints]) => {
    const { audio, video } = (constraints ?? {}) as MediaStreamConstraints;
    // `{ audio: true, video: false }` gives `['audio']`.
    const mediaTypes = [...(audio ? ['audio'] : []), ...(video ? ['video'] : [])];
    return (await isGranted('media', mediaTypes)) ? getMedia(constraints) : refuse();
  });
  intercept(
    window.Geolocation?.prototype,
    'getCurrentPosition',
    async (locate, _self, [onFound, onError, options]) => {
      // This API has callbacks and no promise, so a refusal goes to `onError`, which the page may
      // have left out. Code 1 is the standard's `PERMISSION_DENIED`.
      if (await isGranted('geolocation')) locate(onFound, onError, options);
      else
        (onError as PositionErrorCallback | undefined)?.({
          code: 1,
          message: 'User denied Geolocation',
        } as never);
    },
  );
  intercept(Element.prototype, 'requestFullscreen', async (enter, _self, [options]) =>
    (await isGranted('fullscreen')) ? enter(options) : refuse(),
  );

  const clipboard = window.Clipboard?.prototype;
  for (const name of ['read', 'readText'] as const) {
    intercept(clipboard, name, async (read) => ((await isGranted('clipboard-read')) ? read() : refuse()));
  }
  intercept(clipboard, 'writeText', async (write, _self, [text]) => {
    // `refuse` throws, so nothing is written without the permission.
    if (!(await isGranted('clipboard-sanitized-write'))) refuse();
    await write(text);
    // Reported only once the write has succeeded; a failed one leaves this line unreached.
    askHost('copied', { text: String(text) });
  });
  intercept(clipboard, 'write', async (write, _self, [items]) => {
    if (!(await isGranted('clipboard-sanitized-write'))) refuse();
    await write(items);
    const [item] = items as ClipboardItem[];
    const isText = item?.types.includes('text/plain');
    // Only the first item counts. If it has no plain text, an image for example, the copy is
    // reported with an empty text.
    askHost('copied', { text: isText ? await (await item!.getType('text/plain')).text() : '' });
  });
}
