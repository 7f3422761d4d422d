// Runs at the end of the body, before the deferred entry module: watches the start of the page, reports a
// failed one once, and on the web refreshes the cached files and reloads once. It has to work in browsers too
// old for the bundle, and while nothing else of the page does.

declare const __BOOT_REPORT_URL__: string;
/**
 * An empty value switches reporting off: reportBootError then returns before it builds or sends
 * anything.
 */
declare const __RELEASE__: string;

type BootErrorKind = 'load-error' | 'timeout';
type FileKind = 'entry' | 'preload' | 'stylesheet';
type ProbeResult = (typeof bootProbeResults)[number];

/** From worst to best. */
const bootProbeResults = [
  'network-error',
  'timed-out',
  'not-found',
  'server-error',
  'client-error',
  'html',
  'wrong-type',
  'ok',
] as const;

/**
 * Lower case and without parameters, because classifyBootAnswer brings the header into that form
 * before it looks here.
 */
const SCRIPT_TYPES = [
  'application/ecmascript',
  'application/javascript',
  'application/x-ecmascript',
  'application/x-javascript',
  'text/ecmascript',
  'text/javascript',
  'text/javascript1.0',
  'text/javascript1.1',
  'text/javascript1.2',
  'text/javascript1.3',
  'text/javascript1.4',
  'text/javascript1.5',
  'text/jscript',
  'text/livescript',
  'text/x-ecmascript',
  'text/x-javascript',
];

const PROBE_KEY = 'veltrana:boot-probe';
const RELOAD_KEY = 'veltrana:boot-reload-at';
/**
 * Stands before the time under RELOAD_KEY once the files were refreshed. A bare time means an
 * attempt that was only begun, or one that ended in the error block.
 */
const RELOADED = 'reloaded:';
/**
 * Ten minutes, for both stored times: an older probe is left out of the report, and an older
 * recovery no longer blocks a new one.
 */
const RECENT_MS = 600_000;
const WATCHDOG_MS = 15_000;
const VISIBLE_BEFORE_REPORT_MS = 60_000;
const PASS_MS = 5000;
const RETRY_WAITS_MS = [2000, 4000, 8000];
const RETRY_BUDGET_MS = 20_000;

const bootReportStartedAt = Date.now();
let bootEntryScript: 'pending' | 'loaded' | 'error' = 'pending';
let bootRuntimeError = false;
let bootRuntimeErrorName = 'none';
let bootWasHidden = document.hidden;
let bootVisibleTime = 0;
/**
 * Start of the current visible stretch; null while the page is hidden, so that hidden time adds
 * nothing.
 */
let bootVisibleSince: number | null = document.hidden ? null : bootClock();
let bootTimeoutRequested = false;
let bootReportTimeout: number | undefined;
let bootErrorReported = false;
let bootStartupAcknowledged = false;
const bootUrlKinds = new Map<string, FileKind>();
let appScriptStarted = false;
let bootErrorShown = false;

const scriptLoadTimeout = window.setTimeout(() => {
  if (!appScriptStarted) showScriptLoadError('Zeitüberschreitung beim Laden.', 'timeout');
}, WATCHDOG_MS);

document.addEventListener('load', observeBootLoad, true); // resource loads reach the document in capture only
document.addEventListener('visibilitychange', observeVisibility);
// Failed resource loads do not bubble, so the window sees them only while capturing; uncaught
// runtime errors arrive here as well.
window.addEventListener('error', observeBootError, true);
window.addEventListener('error', onScriptLoadError, true);

Object.assign(window, { clearScriptTimeout });

/** The app calls this once when it runs; the answer tells whether a recovery reload brought it here. */
function clearScriptTimeout() {
  appScriptStarted = true;
  clearTimeout(scriptLoadTimeout);
  acknowledgeBootStartup();
  window.removeEventListener('error', onScriptLoadError, true);
  // Answering also clears both stored keys, so a second call would say false.
  return bootStartRecovered();
}

function acknowledgeBootStartup() {
  bootStartupAcknowledged = true;
  releaseBootReporting();
}

/**
 * Serves a successful start as well as the moment before a report goes out. The removals must name
 * the same capture flag as the registrations, or the listeners would stay.
 */
function releaseBootReporting() {
  clearTimeout(bootReportTimeout);
  bootReportTimeout = undefined;
  document.removeEventListener('load', observeBootLoad, true);
  document.removeEventListener('visibilitychange', observeVisibility);
  window.removeEventListener('error', observeBootError, true);
}

// Visible time -------------------------------------------------------------------------------------------------

/** Monotonic where possible, so that a changed system clock does not shorten the visible minute. */
function bootClock() {
  return window.performance ? performance.now() : Date.now();
}

/**
 * Closed stretches plus the open one: 20 s visible, then hidden, then visible for 10 s gives 30 s.
 * The lower bound of 0 covers a system clock that was set back.
 */
function bootVisibleElapsed() {
  const stretch = bootVisibleSince === null ? 0 : Math.max(0, bootClock() - bootVisibleSince);
  return bootVisibleTime + stretch;
}

function syncBootVisibility() {
  if (document.hidden) {
    bootWasHidden = true;
    // Close the stretch before dropping its start, or its time is lost. A second call while hidden
    // adds 0.
    bootVisibleTime = bootVisibleElapsed();
    bootVisibleSince = null;
    // A running timer would count hidden time too; observeVisibility has a new one set for what
    // remains.
    clearTimeout(bootReportTimeout);
    bootReportTimeout = undefined;
  } else {
    bootVisibleSince ??= bootClock();
  }
}

function observeVisibility() {
  syncBootVisibility();
  if (bootTimeoutRequested && !document.hidden) reportBootError('timeout');
}

// Observation --------------------------------------------------------------------------------------------------

/** Compared by parts: the origin of an app address is opaque. */
function isSameOrigin(address: string) {
  try {
    const url = new URL(address, document.baseURI);
    const page = new URL(document.baseURI);
    return url.protocol === page.protocol && url.host === page.host;
  } catch {
    return false;
  }
}

/**
 * Runtime errors have the window as their target and links are no scripts, so both give false: a
 * failed stylesheet or preload alone starts no recovery.
 */
function isEntryModule(target: EventTarget | null) {
  return (
    target instanceof HTMLScriptElement &&
    target.type === 'module' &&
    target.src !== '' &&
    isSameOrigin(target.src)
  );
}

function observeBootLoad(event: Event) {
  if (isEntryModule(event.target)) bootEntryScript = 'loaded';
}

function observeBootError(event: ErrorEvent) {
  if (isEntryModule(event.target)) {
    bootEntryScript = 'error';
  } else if (event.filename && isSameOrigin(event.filename)) {
    // The name stays that of the first runtime error. Four standard names pass and anything else
    // becomes 'other', so no free text gets into the report.
    if (!bootRuntimeError) {
      const name = (event.error as Error | null)?.name ?? '';
      const known = ['RangeError', 'ReferenceError', 'SyntaxError', 'TypeError'];
      bootRuntimeErrorName = known.includes(name) ? name : 'other';
    }
    bootRuntimeError = true;
  }
}

// Report -------------------------------------------------------------------------------------------------------

function reportBootError(kind: BootErrorKind) {
  if (bootStartupAcknowledged || bootErrorReported || !__RELEASE__) return;

  if (kind === 'timeout') {
    bootTimeoutRequested = true;
    syncBootVisibility();
    if (document.hidden) return;
    // The watchdog asks after 15 s, so in a page visible throughout, 45 s remain and the report
    // goes out at about 60 s. If the app starts in between, clearScriptTimeout cancels it, even
    // though the error block was already up.
    const remaining = VISIBLE_BEFORE_REPORT_MS - bootVisibleElapsed();
    if (remaining > 0) {
      // Keeps a timer that is already running. When it fires, the visible time is measured again,
      // so firing early only leads to another short wait.
      bootReportTimeout ??= window.setTimeout(() => {
        bootReportTimeout = undefined;
        reportBootError('timeout');
      }, remaining);
      return;
    }
  }

  // Set before sending, so that a failed send is not repeated and a later error reports nothing.
  bootErrorReported = true;
  releaseBootReporting();
  try {
    sendBootReport({ diagnostics: bootDiagnostics(kind), kind, release: __RELEASE__ });
  } catch {
    // The report never breaks the error block.
  }
}

/** Says how far the start came, in a small fixed vocabulary: nothing in it tells of the visitor. */
type BootReport = { diagnostics: ReturnType<typeof bootDiagnostics>; kind: BootErrorKind; release: string };

function sendBootReport(report: BootReport) {
  const body = JSON.stringify(report);
  const { href, protocol } = new URL(__BOOT_REPORT_URL__, document.baseURI);
  // sendBeacon throws for other protocols and answers false when it cannot queue the body. The
  // fetch below then takes over; its keepalive lets it outlast the page, and plain text needs no
  // CORS preflight.
  if (/^https?:$/.test(protocol) && navigator.sendBeacon?.(href, body)) return;
  fetch(href, { method: 'POST', headers: { 'content-type': 'text/plain' }, body, keepalive: true }).catch(
    () => {},
  );
}

function bootDiagnostics(kind: BootErrorKind) {
  const elapsed = Date.now() - bootReportStartedAt;
  // May stem from the page before a recovery reload, as session storage survives that: a start
  // that fails again can still tell what the probe found.
  const probe = readBootProbe();
  return {
    elapsed:
      elapsed < 15_000 ? 'under-15s' : elapsed < 30_000 ? '15-30s' : elapsed < 60_000 ? '30-60s' : 'over-60s',
    entryScript: kind === 'load-error' ? 'error' : bootEntryScript,
    online: typeof navigator.onLine === 'boolean' ? (navigator.onLine ? 'online' : 'offline') : 'unknown',
    probe: probe?.result ?? 'not-run',
    probeTarget: probe?.target ?? 'none',
    readyState: oneOf(['loading', 'interactive', 'complete'], document.readyState),
    runtimeError: bootRuntimeError,
    runtimeErrorName: bootRuntimeErrorName,
    version: 3,
    visibility: oneOf(['visible', 'hidden'], document.visibilityState),
    wasHidden: bootWasHidden || document.hidden,
  };
}

function oneOf(known: string[], value: string) {
  return known.includes(value) ? value : 'unknown';
}

// The page's files ---------------------------------------------------------------------------------------------

function bootPageUrls() {
  const files = document.querySelectorAll<HTMLScriptElement | HTMLLinkElement>(
    'script[type="module"][src], link[rel="modulepreload"], link[rel="stylesheet"]',
  );
  for (const file of files) {
    const address = 'src' in file ? file.src : file.href;
    if (!address || !isSameOrigin(address)) continue;
    const kind = 'src' in file ? 'entry' : file.rel === 'stylesheet' ? 'stylesheet' : 'preload';
    const url = new URL(address, document.baseURI).href;
    // The first mention in the document decides: a file listed as a preload and later as the entry
    // stays 'preload'.
    if (!bootUrlKinds.has(url)) bootUrlKinds.set(url, kind);
  }
  return [...bootUrlKinds.keys()];
}

function classifyBootAnswer(answer: Response, kind: FileKind | undefined): ProbeResult {
  if (!answer.ok) {
    if (answer.status === 404) return 'not-found';
    return answer.status >= 500 ? 'server-error' : 'client-error';
  }
  // 'Text/CSS; charset=utf-8' becomes 'text/css'.
  const type = (answer.headers.get('content-type') ?? '').split(';')[0]!.trim().toLowerCase();
  // A server that answers a missing file with a page sends a success status and HTML, so the
  // status check above does not catch it.
  if (type === 'text/html') return 'html';
  const isExpected = kind === 'stylesheet' ? type === 'text/css' : SCRIPT_TYPES.includes(type);
  return isExpected ? 'ok' : 'wrong-type';
}

/** One pass over the files; intact ones answer "not modified". Resolves with those that failed. */
async function refreshBootUrls(urls: string[]) {
  const results = new Map<string, ProbeResult>();
  // Each promise catches its own failure, so one lost file does not end the pass for the others.
  const answers = urls.map(async (url) => {
    try {
      const answer = await fetch(url, { cache: 'no-cache', credentials: 'same-origin' });
      await answer.arrayBuffer(); // read to the end, or the browser keeps no copy
      results.set(url, classifyBootAnswer(answer, bootUrlKinds.get(url)));
    } catch {
      results.set(url, 'network-error');
    }
  });
  // The race only stops the waiting: a slower request runs on, but its file counts as 'timed-out'
  // and its late result is not read.
  await Promise.race([Promise.all(answers), bootWait(PASS_MS)]);

  const outcome = urls.map((url) => ({ url, result: results.get(url) ?? ('timed-out' as const) }));
  // With no files, the reduce in rememberBootProbe would throw.
  if (outcome.length > 0) rememberBootProbe(outcome);
  return outcome.filter(({ result }) => result !== 'ok').map(({ url }) => url);
}

async function refreshBootModules() {
  const startedAt = bootClock();
  let failed = await refreshBootUrls(bootPageUrls());
  for (const wait of RETRY_WAITS_MS) {
    if (failed.length === 0) return true;
    // If every pass runs into its 5 s limit, the checks see 5 + 2 = 7 s, then 12 + 4 = 16 s, then
    // 21 + 8 = 29 s, which is over the budget: two retries and an end after about 21 s. Passes
    // that fail at once get all three retries.
    if (bootClock() - startedAt + wait > RETRY_BUDGET_MS) return false;
    await bootWait(wait);
    failed = await refreshBootUrls(failed);
  }
  return failed.length === 0;
}

function bootWait(milliseconds: number) {
  return new Promise((resolve) => setTimeout(resolve, milliseconds));
}

function rememberBootProbe(outcome: { url: string; result: ProbeResult }[]) {
  const rank = ({ result }: { result: ProbeResult }) => bootProbeResults.indexOf(result);
  // The lowest index wins, and the earlier file on a tie: 'ok' beside a preload with 'not-found'
  // is stored as not-found:preload:time. Each pass overwrites the last, and a retry covers only
  // files that still failed.
  const worst = outcome.reduce((first, next) => (rank(next) < rank(first) ? next : first));
  const target = worst.result === 'ok' ? 'none' : (bootUrlKinds.get(worst.url) ?? 'none');
  try {
    sessionStorage.setItem(PROBE_KEY, `${worst.result}:${target}:${Date.now()}`);
  } catch {
    // The report then says that no probe ran.
  }
}

function readBootProbe() {
  try {
    // With nothing stored, the split yields one empty string and the defaults fill the rest, so
    // isKnown is false.
    const [result = '', target = '', time = ''] = (sessionStorage.getItem(PROBE_KEY) ?? '').split(':');
    const isKnown =
      (bootProbeResults as readonly string[]).includes(result) &&
      ['entry', 'preload', 'stylesheet', 'none'].includes(target);
    return isKnown && isRecent(time) ? { result, target } : null;
  } catch {
    return null;
  }
}

function isRecent(time: string) {
  // Takes both '1700000000000' and 'reloaded:1700000000000'. Text that is no number gives NaN,
  // which compares as false; a time in the future counts as recent.
  const digits = time.replace(RELOADED, '');
  return digits !== '' && Date.now() - Number(digits) < RECENT_MS;
}

// Recovery -----------------------------------------------------------------------------------------------------

/** Answers whether it took over: then it ends in a reload or in `giveUp`. */
function recoverBootLoad(giveUp: () => void) {
  if (!/^https?:$/.test(location.protocol) || navigator.onLine === false) return false;
  try {
    if (isRecent(sessionStorage.getItem(RELOAD_KEY) ?? '')) return false;
    // Written before the work starts, so an attempt that is cut short by closing or reloading the
    // page counts too.
    sessionStorage.setItem(RELOAD_KEY, String(Date.now()));
  } catch {
    return false; // without this guard a broken deployment would reload for ever
  }

  void refreshBootModules().then((isRefreshed) => {
    if (!isRefreshed) return giveUp();
    try {
      // Lets the next start tell the app that it was recovered, and begins the ten minutes of the
      // guard anew.
      sessionStorage.setItem(RELOAD_KEY, RELOADED + Date.now());
    } catch {
      // The time written above still guards.
    }
    location.reload();
  });
  return true;
}

/** A later start through the retry button is no recovered one; the time itself keeps blocking a second reload. */
function bootRecoveryFailed() {
  try {
    const stored = sessionStorage.getItem(RELOAD_KEY);
    // 'reloaded:1700000000000' becomes '1700000000000': isRecent judges it as before, but
    // bootStartRecovered now says false.
    if (stored?.startsWith(RELOADED)) sessionStorage.setItem(RELOAD_KEY, stored.slice(RELOADED.length));
  } catch {
    // Nothing stored, nothing to rewrite.
  }
}

function bootStartRecovered() {
  try {
    sessionStorage.removeItem(PROBE_KEY);
    const stored = sessionStorage.getItem(RELOAD_KEY);
    // Lifts the guard after a good start, so that a later failure in this tab may recover again
    // without waiting out the ten minutes.
    sessionStorage.removeItem(RELOAD_KEY);
    return stored !== null && stored.startsWith(RELOADED) && isRecent(stored);
  } catch {
    return false;
  }
}

// Error block --------------------------------------------------------------------------------------------------

function onScriptLoadError(event: Event) {
  if (appScriptStarted || !isEntryModule(event.target)) return;
  const show = () => showScriptLoadError('Skript konnte nicht geladen werden.', 'load-error');
  // Once the error block is up, a late failure no longer reloads the page by itself.
  if (!bootErrorShown && recoverBootLoad(show)) {
    // The retries can outlast the 15 s watchdog, which would put up the error block in the middle
    // of them. With the listener gone as well, a second failing module starts nothing new.
    clearTimeout(scriptLoadTimeout);
    window.removeEventListener('error', onScriptLoadError, true);
  } else {
    show();
  }
}

function showScriptLoadError(reason: string, kind: BootErrorKind) {
  clearTimeout(scriptLoadTimeout);
  console.error('Script loading failed', reason);
  // Has to stay ahead of the bootErrorShown check: while a timeout report still waits for its
  // visible minute, a later load error is sent at once in its place.
  reportBootError(kind);
  bootRecoveryFailed();
  if (bootErrorShown) return;
  // The steps below append the reason and add a click handler, so a second run would double both.
  bootErrorShown = true;

  document.documentElement.setAttribute('data-initial-shell', 'none');
  document.getElementById('initial-error')?.removeAttribute('hidden');
  document.getElementById('initial-error-message')?.append(` Fehler: ${reason}`);
  const retry = document.getElementById('initial-error-retry') as HTMLButtonElement | null;
  retry?.addEventListener('click', () => {
    // Keeps further clicks from starting parallel passes. The reload follows whether or not files
    // failed, after one pass of at most about 5 s.
    retry.disabled = true;
    // A plain reload would take a failed module from the cache again.
    void refreshBootUrls(bootPageUrls()).then(() => location.reload());
  });
}
