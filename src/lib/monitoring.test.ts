import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';

import { TRPCClientError } from '@trpc/client';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';

import { readEnvelope } from '../../backend/monitoring/envelope';

type SentEvent = {
  event_id: string;
  exception?: { values: { value: string }[] };
  fingerprint?: string[];
  tags: Record<string, string>;
  contexts: Record<string, Record<string, unknown>>;
};

const events: SentEvent[] = [];
let requestUrl: string | undefined;
let tunnelStatus = 200;

/** Stands in for the tunnel, so that what arrives is what really leaves the page. */
const tunnel = createServer((request, response) => {
  const chunks: Buffer[] = [];
  request.on('data', (chunk: Buffer) => chunks.push(chunk));
  request.on('end', () => {
    requestUrl = request.url;
    for (const { type, payload } of readEnvelope(Buffer.concat(chunks)).items) {
      if (type === 'event' || type === 'feedback') events.push(JSON.parse(payload.toString()));
    }
    response.writeHead(tunnelStatus, { 'access-control-allow-origin': '*' }).end('{}');
  });
});

beforeAll(async () => {
  await new Promise<void>((resolve) => tunnel.listen(0, 'localhost', resolve));
  const { port } = tunnel.address() as AddressInfo;
  vi.stubEnv('NEXT_PUBLIC_SHARED_DEPLOYMENT_ENVIRONMENT', 'development');
  vi.stubEnv('NEXT_PUBLIC_WEBAPP_BACKEND_DIRECT_URL', `http://localhost:${port}`);
  vi.stubEnv('NEXT_PUBLIC_WEBAPP_SENTRY_TEST_DSN', `http://${'0'.repeat(32)}@localhost/1`);
  vi.stubEnv('SKIP_ENV_VALIDATION', 'true');
});

// The SDK looks for an untouched `fetch` in a frame, which this environment doesn't load.
beforeEach(() => {
  vi.spyOn(document.head, 'appendChild').mockImplementation(() => {
    throw new Error('No frames');
  });
});

afterAll(() => {
  vi.unstubAllEnvs();
  tunnel.close();
});

test('reports wait for the SDK and reach the tunnel cleaned, under the reference that was shown', async () => {
  const { reportError, logger } = await import('./logger');
  const { getErrorReference, startMonitoring } = await import('./monitoring');
  const { errorFeedbackChannel } = await import('./errorHandling/errorFeedbackChannel');

  logger.info('Vor dem Start');
  const failedCall = TRPCClientError.from({
    error: {
      code: -32603,
      message: 'Internal server error',
      data: { code: 'INTERNAL_SERVER_ERROR', httpStatus: 500, path: 'users.update', errorId: '1a2b3c4d' },
    },
  });
  startMonitoring();
  window.dispatchEvent(new ErrorEvent('error', { error: new RangeError('Zu früh') }));
  expect(reportError(failedCall, { operation: 'users.save', email: 'an lena@example.de' })?.sent).toBe(true);
  const reference = getErrorReference(failedCall);
  expect(reference).toEqual({ eventId: expect.stringMatching(/^[0-9a-f]{32}$/), errorId: '1a2b3c4d' });

  await vi.waitFor(() => expect(events).toHaveLength(2), 10_000);
  expect(requestUrl).toMatch(/^\/api\/monitoring/);
  // Each travels by itself, and either may be there first.
  const call = events.find(({ event_id }) => event_id === reference?.eventId);
  const early = events.find((event) => event !== call);
  expect(early?.fingerprint).toEqual(['defect|global|RangeError|-|-|Zu früh']);
  expect(call).toMatchObject({
    fingerprint: ['server|app|internal-server-error|users.update|users.save|Internal server error'],
    tags: { class: 'server', operation: 'users.save', error_id: '1a2b3c4d' },
    contexts: { fields: { email: 'an [email]' } },
    breadcrumbs: expect.arrayContaining([expect.objectContaining({ message: 'Vor dem Start' })]),
  });

  const sent = await errorFeedbackChannel.send({
    message: ' Ich habe gespeichert, mail an lena@example.de ',
    reference: { code: '1a2b3c4d', ...reference },
    source: 'error-page',
  });
  expect(sent).toBe(true);
  await vi.waitFor(() => expect(events).toHaveLength(3), 10_000);
  expect(events[2]).toMatchObject({
    tags: { error_reference: '1a2b3c4d', error_id: '1a2b3c4d' },
    contexts: {
      feedback: {
        message: 'Ich habe gespeichert, mail an [email]',
        associated_event_id: reference?.eventId,
        source: 'error-page',
      },
    },
  });
  const send = (message: string) =>
    errorFeedbackChannel.send({ message, reference: { code: 'x' }, source: 'x' });
  expect(await send('  ')).toBe(false);
  tunnelStatus = 503;
  expect(await send('Nochmal')).toBe(false);
  tunnelStatus = 200;
});

test.each([
  ['a broken connection', new TypeError('Failed to fetch'), true],
  ['an ended session', { status: 401, code: 'UNAUTHORIZED', message: 'Unauthorized' }, true],
  ['too many requests', { status: 429 }, true],
  ['a refusal of this build', new Error('Backend refused the request (web-build-blocked)'), true],
  ['a failing server', { status: 503, message: 'Service Unavailable' }, false],
  ['a request that should not have been sent', { status: 400, message: 'Invalid origin' }, false],
])('whether no report is needed for %s', async (_case, error, isNeedless) => {
  const { isNonReportableError } = await import('./monitoring');
  expect(isNonReportableError(error)).toBe(isNeedless);
});

test('maintenance is recognised in an error and in its cause', async () => {
  const { isMaintenanceRefusal } = await import('./monitoring');
  const refusal = new Error('Backend refused the request (maintenance)');
  const errors = [refusal, new Error('x', { cause: refusal }), new Error('x'), null];
  expect(errors.map(isMaintenanceRefusal)).toEqual([true, true, false, false]);
});

test('what the router catches is reported by its route, unless it was dealt with', async () => {
  const { createRouterErrorReporter, getErrorReference, markErrorHandled } = await import('./monitoring');
  vi.stubGlobal('__VELTRANA_COLLECT_CLIENT_ERRORS__', true);
  const report = createRouterErrorReporter(() => [{ fullPath: '/' }, { fullPath: '/cases/$caseId' }]);
  const [open, handled] = [new Error('offen'), new Error('erledigt')];
  markErrorHandled(handled);
  report(open);
  report(handled);
  expect(globalThis.__clientErrors).toEqual([
    expect.objectContaining({ operation: 'router.catch', message: 'offen' }),
  ]);
  expect([getErrorReference(open), getErrorReference(handled)]).toEqual([expect.anything(), undefined]);
  vi.unstubAllGlobals();
  await vi.waitFor(
    () => expect(events.at(-1)?.contexts.fields).toMatchObject({ route: '/cases/$caseId' }),
    10_000,
  );
});
