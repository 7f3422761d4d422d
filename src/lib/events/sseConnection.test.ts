/*
 * Runs the live stream connection under fake timers, with the tests playing the page and the API
 * client. `connect` opens the connection and returns verbs such as `start`, `lose` and `ping`,
 * which call the newest subscription's callbacks or the observed listeners. The tests move the
 * clock in between and then check callbacks, subscriptions and outage reports. The expected
 * seconds follow from the monitor's 15-second tick and the resubscriber's pauses.
 */
import { TRPCClientError } from '@trpc/client';
import { beforeEach, describe, expect, test, vi } from 'vitest';

import { createSseConnection } from './sseConnection';

type Options = Parameters<typeof createSseConnection>[0];
type Callbacks = Parameters<Options['subscribe']>[0];
type Listener = Parameters<Options['probe']['observe']>[0];

// The fake clock has to be in place before `connect` runs, which hands over `setTimeout`,
// `setInterval` and `Date.now` as they are at that moment.
beforeEach(() => {
  vi.useFakeTimers();
});

/** The page's side of a stream whose other side the test plays. */
function connect() {
  const subscriptions: Callbacks[] = [];
  const listeners = new Set<Listener>();
  const page = { online: true, visible: true };
  const reports: Record<string, unknown>[] = [];
  const checkReachable = vi.fn(() => Promise.resolve(true));
  const onBegun = vi.fn();
  const onRestored = vi.fn();
  const onUnauthorized = vi.fn();
  const unsubscribe = vi.fn();

  const dispose = createSseConnection({
    subscribe(callbacks) {
      subscriptions.push(callbacks);
      return { unsubscribe };
    },
    checkReachable,
    environment: () => page,
    onData: vi.fn(),
    onBegun,
    onRestored,
    onUnauthorized,
    now: Date.now,
    setTimer: setTimeout,
    clearTimer: clearTimeout,
    setInterval,
    clearInterval,
    probe: {
      observe(listener) {
        listeners.add(listener);
        return () => void listeners.delete(listener);
      },
      readyState: () => 0,
    },
    logger: { debug: vi.fn(), info: vi.fn(), warn: vi.fn() },
    reportError: (error, fields) => void reports.push({ name: error.name, ...fields }),
  });

  const newest = () => subscriptions.at(-1)!;
  return {
    checkReachable,
    dispose,
    onBegun,
    onRestored,
    onUnauthorized,
    page,
    subscriptions,
    unsubscribe,
    outages: () => reports.filter(({ name }) => name === 'SseOutageError'),

    // Both calls are needed: `onStarted` decides between begun and restored, but only the
    // `pending` state stops the outage clock.
    start() {
      newest().onStarted();
      newest().onConnectionStateChange({ state: 'pending' });
    },
    ping: () => listeners.forEach(({ onPing }) => onPing?.()),
    /** The API client has lost the connection and looks for it itself. */
    lose: () => newest().onConnectionStateChange({ state: 'connecting', error: new TRPCClientError('') }),
    end: () => newest().onComplete(),
    fail: (code: string) => newest().onError(apiError(code)),
  };
}

function apiError(code: string) {
  return new TRPCClientError(code, { result: { error: { code: -32001, message: code, data: { code } } } });
}

const MINUTE = 60_000;

describe('a stream that ended', () => {
  test('is opened again after a pause that grows until it shows life', async () => {
    const stream = connect();
    const pauses: number[] = [];
    // The outage tick is a timer too, so the next timer need not be the resubscription. The loop
    // runs until there is one subscription more: before the first pause is noted, it ends when the
    // count goes from 1 to 2.
    const endAndWait = async () => {
      stream.end();
      const endedAt = Date.now();
      await vi.advanceTimersToNextTimerAsync();
      while (stream.subscriptions.length === pauses.length + 1) await vi.advanceTimersToNextTimerAsync();
      pauses.push((Date.now() - endedAt) / 1000);
    };

    // The pause doubles from 1 s; the seventh would be 64 s and the eighth 128 s, so both are cut
    // to 60. The ping sets the attempts back to 0, which makes the ninth 1 s again.
    for (let time = 0; time < 8; time++) await endAndWait();
    stream.start();
    stream.ping();
    await endAndWait();
    expect(pauses).toEqual([1, 2, 4, 8, 16, 32, 60, 60, 1]);
  });

  test('stays closed once nobody wants it', async () => {
    const stream = connect();
    stream.end();
    stream.dispose();
    await vi.advanceTimersByTimeAsync(10 * MINUTE);
    expect(stream.subscriptions).toHaveLength(1);
    expect(vi.getTimerCount()).toBe(0);
  });

  test('is over for good when the session is', async () => {
    const stream = connect();
    stream.start();
    stream.fail('UNAUTHORIZED');
    // The first refusal has disposed of the connection, so the second must be dropped instead of
    // signing out again.
    stream.fail('UNAUTHORIZED');
    await vi.advanceTimersByTimeAsync(10 * MINUTE);
    expect(stream.onUnauthorized).toHaveBeenCalledTimes(1);
    expect(stream.subscriptions).toHaveLength(1);
  });
});

describe('missed events', () => {
  test('are caught up on as soon as a stream that has lived is back', () => {
    const stream = connect();
    stream.start();
    stream.ping();
    expect(stream.onRestored).toHaveBeenCalledTimes(0);
    stream.lose();
    stream.start();
    expect(stream.onRestored).toHaveBeenCalledTimes(1);
    expect(stream.onBegun).toHaveBeenCalledTimes(1);
  });

  test('wait for a sign of life where the last start never gave one', () => {
    const stream = connect();
    stream.start();
    stream.lose();
    // This start finds no life since the one before and only leaves a restore pending. The first
    // ping redeems it, the second finds nothing to do.
    stream.start();
    expect(stream.onRestored).toHaveBeenCalledTimes(0);
    stream.ping();
    stream.ping();
    expect(stream.onRestored).toHaveBeenCalledTimes(1);
  });
});

describe('an outage', () => {
  /** Reachable or not, and after how many seconds without a connection. */
  const outagesOf = (stream: ReturnType<typeof connect>) =>
    stream
      .outages()
      .map(({ sseBackendReachable, sseDisconnectedMs }) => [
        sseBackendReachable,
        Number(sseDisconnectedMs) / 1000,
      ]);

  function lost() {
    const stream = connect();
    stream.start();
    stream.lose();
    return stream;
  }

  test('of the stream alone is reported once, after a second look', async () => {
    const stream = lost();
    // The first check runs at 210 s. The backend answers, so a second check follows 90 s later, at
    // 300 s, and reports; after that the monitor stays silent until the stream connects.
    await vi.advanceTimersByTimeAsync(20 * MINUTE);
    expect(outagesOf(stream)).toEqual([[true, 300]]);

    stream.start();
    stream.lose();
    await vi.advanceTimersByTimeAsync(20 * MINUTE);
    expect(outagesOf(stream)).toEqual([
      [true, 300],
      [true, 300],
    ]);
  });

  test('of the whole backend is reported every three and a half minutes', async () => {
    const stream = lost();
    stream.checkReachable.mockRejectedValue(new Error('Nobody there'));
    // An unreachable backend needs no second look, and its report sets the downtime back to 0:
    // reports come at 210 s and 420 s, and the next would be due at 630 s, after the ten minutes.
    await vi.advanceTimersByTimeAsync(10 * MINUTE);
    expect(outagesOf(stream)).toEqual([
      [false, 210],
      [false, 210],
    ]);
  });

  test.each([
    ['nobody looks', { visible: false }],
    ['the device is offline', { online: false }],
  ])('does not count while %s', async (_case, away) => {
    const stream = lost();
    await vi.advanceTimersByTimeAsync(3 * MINUTE);
    Object.assign(stream.page, away);
    // The 180 s counted before are kept while away. Once back, two ticks bring them to 210 s,
    // which makes one check within the minute.
    await vi.advanceTimersByTimeAsync(10 * MINUTE);
    expect(stream.checkReachable).toHaveBeenCalledTimes(0);
    Object.assign(stream.page, { online: true, visible: true });
    await vi.advanceTimersByTimeAsync(MINUTE);
    expect(stream.checkReachable).toHaveBeenCalledTimes(1);
  });

  test('counts little of the time that the computer slept', async () => {
    const stream = lost();
    // The first tick sees over an hour but adds only 30 s; seven more add 15 s each, which makes
    // 135 s, short of the 210 for a check.
    vi.setSystemTime(Date.now() + 60 * MINUTE);
    await vi.advanceTimersByTimeAsync(2 * MINUTE);
    expect(stream.checkReachable).toHaveBeenCalledTimes(0);
  });

  test('is none when the stream is back before the backend has answered', async () => {
    const stream = lost();
    let answer = (_isReachable: boolean) => {};
    stream.checkReachable.mockReturnValue(new Promise((resolve) => (answer = resolve)));
    // The check starts at 210 s and is still open at 240 s. Connecting makes its answer stale, so
    // the `false` below reports nothing.
    await vi.advanceTimersByTimeAsync(4 * MINUTE);
    stream.start();
    stream.lose();
    answer(false);
    await vi.advanceTimersByTimeAsync(MINUTE);
    expect(outagesOf(stream)).toEqual([]);
  });

  test('is reported with what happened since it began', async () => {
    const stream = connect();
    stream.start();
    stream.ping();
    stream.lose();
    await vi.advanceTimersByTimeAsync(MINUTE);
    // The loss started the counts afresh, without the ping and the first subscription. This is the
    // second drop, and the subscription one second later is the only one counted. The outage clock
    // runs on from the loss: 60 s + 240 s = 300 s.
    stream.fail('TIMEOUT');
    await vi.advanceTimersByTimeAsync(4 * MINUTE);
    expect(stream.outages()).toMatchObject([
      {
        operation: 'sse.outage',
        origin: 'sse',
        sseActivity: 0,
        sseDrops: 2,
        sseLastError: 'TIMEOUT',
        sseMsSinceActivity: 300_000,
        sseState: 'connecting',
        sseSubscribes: 1,
      },
    ]);
  });
});
