/** The logger of the desktop main process. */

import { nonEmptyText } from './api-error';
import { attempt, type BrowserLogger, type BrowserLoggerOptions, createBrowserLogger } from './browser';
import type { MonitoringEvent } from './event-redaction';

export type { BrowserLogger, MonitoringEvent };

type MainProcessLoggerOptions = Omit<BrowserLoggerOptions, 'window'> & {
  app: { on: (event: 'before-quit', listener: () => void) => unknown };
};

export function createMainProcessLogger({ app, ...options }: MainProcessLoggerOptions): BrowserLogger {
  const logger = createBrowserLogger(options);
  app.on('before-quit', logger.flushOnPageHide);
  return {
    ...logger,
    beforeSend: (event, hint) => attempt(() => logger.beforeSend(prepareMainProcessEvent(event), hint)),
  };
}

const PROCESS_EXIT_PATTERN = /^'([^']*)' process exited with '([^']*)'$/;

/** Puts what the shell's SDK tells about crashes and processes into the form that our rules know. */
export function prepareMainProcessEvent<Event extends MonitoringEvent>(event: Event): Event {
  const tags = { ...event.tags };
  const exceptions = event.exception?.values ?? [];
  const mechanism = exceptions.at(-1)?.mechanism;
  const sdkProcess = nonEmptyText(tags['event.process']);

  if (mechanism?.type === 'generic' && !mechanism.handled && !tags.origin) tags.origin = 'global';
  // In quotes the process's name would be taken for user text, and all crashes would look alike.
  event.message = event.message?.replace(PROCESS_EXIT_PATTERN, '$1 process exited with $2');
  if (exceptions.length === 0 && !event.message && tags['event.environment'] === 'native') {
    event.message = `Native crash in ${sdkProcess ?? 'unknown'} process`;
  }
  tags.process ??= !sdkProcess || sdkProcess === 'browser' ? 'main' : sdkProcess;
  event.tags = tags;
  return event;
}
