import type { WebContentsConsoleMessageEventParams } from 'electron';

import type { Protocol } from '../browser/protocol.ts';
import { getAddresses } from '../origin/schemes.ts';

export type ConsoleMessage = Omit<WebContentsConsoleMessageEventParams, 'frame'>;

const LEVELS: Record<string, ConsoleMessage['level']> = {
  error: 'error',
  assert: 'error',
  warning: 'warning',
  debug: 'debug',
  verbose: 'debug',
};

/** What a script of the page wrote with `console`. */
export function toConsoleMessage({
  type,
  args,
  stackTrace,
}: Protocol.Runtime.consoleAPICalledPayload): ConsoleMessage {
  const { url = '', lineNumber = 0 } = stackTrace?.callFrames[0] ?? {};
  const message = args.map((arg) =>
    String(arg.value ?? arg.unserializableValue ?? arg.description ?? arg.type),
  );
  return { level: LEVELS[type] ?? 'info', message: message.join(' '), ...source(url, lineNumber) };
}

/** What the browser itself has to say about the page: a missing file, a refused script. */
export function toLogMessage({
  level,
  text,
  url = '',
  lineNumber = 0,
}: Protocol.Log.LogEntry): ConsoleMessage {
  return { level: LEVELS[level] ?? 'info', message: text, ...source(url, lineNumber) };
}

export function toExceptionMessage({
  exceptionDetails,
}: Protocol.Runtime.exceptionThrownPayload): ConsoleMessage {
  const { text, exception, lineNumber, url = '' } = exceptionDetails;
  const message = [text, exception?.description].filter(Boolean).join(' ');
  return { level: 'error', message, ...source(url, lineNumber) };
}

// Chromium counts lines from zero here.
const source = (url: string, lineNumber: number) => ({
  sourceId: getAddresses().toApp(url),
  lineNumber: lineNumber + 1,
});
