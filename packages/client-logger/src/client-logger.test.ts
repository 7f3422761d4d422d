import { beforeEach, describe, expect, test, vi } from 'vitest';

import { type ClientLogger, createClientLogger, type TrackerBreadcrumb } from './client-logger';
import type { TrackerRecord } from './tracker-record';

let isReady: boolean;
let captured: { error: Error; record: TrackerRecord }[];
let breadcrumbs: TrackerBreadcrumb[];
let onCapture: () => void;
let logger: ClientLogger;

const tracker = {
  isReady: () => isReady,
  addBreadcrumb: (breadcrumb: TrackerBreadcrumb) => breadcrumbs.push(breadcrumb),
  capture(error: Error, record: TrackerRecord) {
    captured.push({ error, record });
    onCapture();
  },
};

beforeEach(() => {
  isReady = true;
  captured = [];
  breadcrumbs = [];
  onCapture = () => {};
  logger = createClientLogger({ tracker });
});

describe('a report', () => {
  test('reaches the tracker with what may be told about it', () => {
    const cause = new Error('Backend answered with HTTP 503');
    const result = logger.reportError(new Error('Speichern für a@b.de fehlgeschlagen', { cause }), {
      operation: 'documents.save',
      origin: 'rpc',
      procedure: 'documents.update',
      errorId: '1A2B3C4D ',
      reqId: 'none',
      apiCode: 'X',
      input: { text: 'Meine Lösung' },
      values: { grade: 18 },
      password: 'geheim',
      email: 'an a@b.de',
      nested: { token: 'x' },
      missing: undefined,
    });

    const fingerprint =
      'server|rpc|Error|documents.update|documents.save|Speichern für [email] fehlgeschlagen';
    expect(result).toEqual({ errorClass: 'server', fingerprint, level: 'error', sent: true });
    expect(captured[0]?.record).toEqual({
      errorClass: 'server',
      fingerprint,
      level: 'error',
      replayLink: true,
      tags: {
        class: 'server',
        origin: 'rpc',
        operation: 'documents.save',
        error_id: '1a2b3c4d',
        procedure: 'documents.update',
      },
      contexts: {
        fields: {
          operation: 'documents.save',
          procedure: 'documents.update',
          errorId: '1a2b3c4d',
          input: { text: 'string' },
          values: { grade: 'number' },
          password: '[redacted]',
          email: 'an [email]',
          nested: { token: '[redacted]' },
        },
      },
    });
  });

  test('of one failure is made once, by whichever object carries it', () => {
    const error = new Error('x');
    const thrown = { code: 7 };
    expect([logger.reportError(error)?.sent, logger.reportError(error)]).toEqual([true, undefined]);
    expect([logger.reportError(thrown)?.sent, logger.reportError(thrown)]).toEqual([true, undefined]);
    expect([logger.reportError('text')?.sent, logger.reportError('text')?.sent]).toEqual([true, true]);
    expect([logger.wasReported(thrown), logger.wasReported({}), logger.wasReported('text')]).toEqual([
      true,
      false,
      false,
    ]);
  });

  test.each([
    [{ message: 'a@b.de' }, 'Non-Error value reported (object)', { message: 'string' }],
    [null, 'Non-Error value reported (null)', 'null'],
    [undefined, 'Non-Error value reported (undefined)', 'undefined'],
  ])('of %j tells no more than its shape', (value, message, valueShape) => {
    logger.reportError(value);
    expect(captured[0]?.error).toMatchObject({ name: 'NonErrorReport', message, valueShape });
  });

  test('raised by another report is dropped', () => {
    onCapture = () => logger.reportError(new Error('inner'));
    logger.reportError(new Error('outer'));
    expect(captured.map(({ error }) => error.message)).toEqual(['outer']);
    expect(logger.stats.reentrantDrops).toBe(1);
    onCapture = () => {};
    expect(logger.reportError(new Error('later'))?.sent).toBe(true);
  });

  test('that is no issue leaves a breadcrumb and a count', () => {
    const onCount = vi.fn<(errorClass: string, fingerprint: string) => void>();
    logger = createClientLogger({ tracker, onCount });
    const result = logger.reportError(new Error('nicht da'), { identifier: 'not-found', operation: 'a.b' });
    const fingerprint = 'expected|app|identifier:not-found';
    expect(result).toEqual({ errorClass: 'expected', fingerprint, level: 'info', sent: false });
    expect([captured, onCount.mock.calls]).toEqual([[], [['expected', fingerprint]]]);
    expect(breadcrumbs).toEqual([
      {
        category: 'client-error',
        data: { class: 'expected', fingerprint, operation: 'a.b' },
        level: 'info',
        message: 'nicht da',
      },
    ]);
  });

  test('never throws, whatever it is given and whoever fails', () => {
    const hostile = new Proxy(
      {},
      {
        ownKeys: () => {
          throw new Error('no keys');
        },
        get: () => {
          throw new Error('no members');
        },
      },
    );
    const cyclic: Record<string, unknown> = {};
    cyclic.self = cyclic;
    const error = new Error('x');
    error.cause = error;

    logger.reportError(hostile);
    logger.reportError(new Error('a'), { hostile, cyclic });
    logger.info({ hostile }, 'line');
    expect(logger.reportError(error)?.sent).toBe(true);

    onCapture = () => {
      throw new Error('SDK');
    };
    expect(logger.reportError(new Error('b'))?.sent).toBe(true);
    expect(logger.stats.trackerFailures).toBeGreaterThan(0);
    onCapture = () => {};
    expect(logger.reportError(new Error('c'))?.sent).toBe(true);
  });
});

describe('the queue', () => {
  test('waits for the SDK, keeps the newest thirty and frees the slots of the others', () => {
    isReady = false;
    logger = createClientLogger({ tracker, throttle: { perSession: 50 } });
    for (let i = 0; i < 5; i += 1) logger.reportError(new Error('first'));
    for (let i = 0; i < 26; i += 1)
      logger.reportError(new Error('x'), { operation: `op${String.fromCharCode(97 + i)}` });
    expect([captured.length, logger.stats.droppedFromQueue]).toEqual([0, 1]);
    expect(logger.reportError(new Error('first'))?.sent).toBe(true);

    isReady = true;
    logger.flush();
    expect(captured).toHaveLength(30);
    expect(logger.takeRecord(captured[0]?.error)?.fingerprint).toBe('defect|app|Error|-|-|first');
    expect(logger.takeRecord(captured[0]?.error)).toBeUndefined();
  });

  test('two hundred equal failures in a loop become five events and one summary', () => {
    vi.useFakeTimers();
    for (let i = 0; i < 200; i += 1) logger.reportError(new Error(`Zeile ${i}`));
    vi.advanceTimersByTime(600_000);
    expect(captured.map(({ error }) => error.name)).toEqual([
      ...Array(5).fill('Error'),
      'ThrottledErrorsReport',
    ]);
    expect(captured[5]?.record).toEqual({
      errorClass: 'aggregate',
      fingerprint: 'aggregate|client-throttle',
      level: 'warning',
      replayLink: false,
      tags: { class: 'aggregate', operation: 'client-logger.throttle', origin: 'app' },
      contexts: {
        throttle: { fingerprints: { 'defect|app|Error|-|-|Zeile <n>': 195 }, suppressedCount: 195 },
      },
    });
  });
});

describe('an error that the SDK caught itself', () => {
  test('is sent once, judged by the same rules and limits', () => {
    const error = new Error('x');
    const decide = (message: string, exception: unknown) =>
      logger.handleCapturedEvent({ message, origin: 'global' }, exception);
    expect(decide('x', error)).toMatchObject({
      send: true,
      record: { tags: { class: 'defect', origin: 'global' }, contexts: {} },
    });
    expect(decide('x', error)).toEqual({ send: false, reason: 'duplicate' });
    expect(decide('Load failed', new Error('Load failed'))).toEqual({ send: false, reason: 'non-issue' });
    for (let i = 0; i < 4; i += 1) decide('x', undefined);
    expect(decide('x', undefined)).toEqual({ send: false, reason: 'throttled' });
    expect(logger.reportError(error)).toBeUndefined();
  });
});

test('log lines become breadcrumbs', () => {
  logger.warn({ operation: 'a.b', input: 'x' }, 'Für a@b.de');
  logger.debug('Zeile');
  expect(breadcrumbs).toEqual([
    {
      category: 'log',
      data: { operation: 'a.b', input: 'string' },
      level: 'warning',
      message: 'Für [email]',
    },
    { category: 'log', data: {}, level: 'debug', message: 'Zeile' },
  ]);
});

test('without monitoring everything goes to the console', () => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  logger = createClientLogger({ output: 'console', tracker });
  const defect = new Error('x');
  expect(logger.reportError(defect, { operation: 'a.b' })?.sent).toBe(false);
  logger.reportError(new Error('Failed to fetch'), { operation: 'c.d' });
  expect(error).toHaveBeenCalledWith('[defect] a.b', expect.objectContaining({ error: defect }));
  expect(warn).toHaveBeenCalledWith('[network] c.d', expect.anything());
  expect([captured, breadcrumbs]).toEqual([[], []]);
});

test('test automation may collect what was reported', () => {
  vi.stubGlobal('__VELTRANA_COLLECT_CLIENT_ERRORS__', true);
  vi.stubGlobal('__clientErrors', undefined);
  logger.reportError(new Error('a@b.de'), { operation: 'a.b' });
  expect(globalThis.__clientErrors).toEqual([
    { class: 'defect', fingerprint: 'defect|app|Error|-|a.b|[email]', message: '[email]', operation: 'a.b' },
  ]);
  vi.unstubAllGlobals();
});
