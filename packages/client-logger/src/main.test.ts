import { expect, test } from 'vitest';

import type { MonitoringEvent } from './event-redaction';
import { createMainProcessLogger, prepareMainProcessEvent } from './main';

test.each<[string, MonitoringEvent, MonitoringEvent]>([
  [
    'an uncaught error',
    { exception: { values: [{ mechanism: { type: 'generic', handled: false } }] } },
    { tags: { origin: 'global', process: 'main' } },
  ],
  [
    'a process that ended',
    { message: "'GPU' process exited with 'crashed'", tags: { 'event.process': 'GPU' } },
    { message: 'GPU process exited with crashed', tags: { process: 'GPU' } },
  ],
  [
    'a native crash',
    { tags: { 'event.environment': 'native', 'event.process': 'renderer' } },
    { message: 'Native crash in renderer process', tags: { process: 'renderer' } },
  ],
  [
    "the shell's name for the main process",
    { tags: { 'event.process': 'browser' } },
    { tags: { process: 'main' } },
  ],
  [
    'a process that is named already',
    { tags: { process: 'x', origin: 'boot' } },
    { tags: { process: 'x', origin: 'boot' } },
  ],
])('%s', (_case, event, prepared) => {
  expect(prepareMainProcessEvent(event)).toMatchObject(prepared);
});

test('the main process prepares events first and sends what waits before it quits', () => {
  let quit = () => {};
  let isInitialized = false;
  const errors: Error[] = [];
  const logger = createMainProcessLogger({
    app: { on: (_event, listener) => (quit = listener) },
    getEnvironment: () => ({ online: true }),
    sdk: {
      addBreadcrumb: () => {},
      captureException: (error) => errors.push(error),
      isInitialized: () => isInitialized,
    },
  });

  const crash: MonitoringEvent = { message: "'GPU' process exited with 'killed'" };
  expect(logger.beforeSend(crash, {})?.fingerprint).toEqual([
    'defect|unknown|Error|-|-|GPU process exited with killed',
  ]);

  const error = new Error('Node.removeChild: The node to be removed is not a child of this node');
  error.name = 'NotFoundError';
  logger.reportError(error);
  isInitialized = true;
  quit();
  expect(errors).toEqual([error]);
  expect(logger.core.takeRecord(error)?.tags.page_translation).toBe('unknown');
});
