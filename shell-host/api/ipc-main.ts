/*
 * Brings messages from a page to the program's code in three ways: as a plain event, as a call to
 * the single handler of a channel, and as an event whose listener sets the answer. Handlers live
 * in a map of their own, apart from the emitter's listeners, so a channel may have both.
 */
import { EventEmitter } from 'node:events';

import { shellEvent } from '../events.ts';
import type { WebContents } from './web-contents.ts';

type Handler = (event: object, ...args: unknown[]) => unknown;

const handlers = new Map<string, Handler>();

export const ipcMain = Object.assign(new EventEmitter(), {
  handle(channel: string, handler: Handler) {
    if (handlers.has(channel)) throw new Error(`Attempted to register a second handler for '${channel}'`);
    handlers.set(channel, handler);
  },
});

export function receive(contents: WebContents, pageUrl: string, channel: string, args: unknown[]) {
  ipcMain.emit(channel, createEvent(contents, pageUrl), ...args);
}

export async function answer(contents: WebContents, pageUrl: string, channel: string, args: unknown[]) {
  try {
    const handler = handlers.get(channel);
    if (!handler) throw new Error(`No handler registered for '${channel}'`);
    // Without `await` here, a handler's rejected promise would slip past the `catch` and lose the
    // channel name.
    return await handler(createEvent(contents, pageUrl), ...args);
  } catch (error) {
    throw new Error(`Error invoking remote method '${channel}': ${String(error)}`, { cause: error });
  }
}

/** The answer goes out as soon as a listener sets `returnValue`, which may be after it returned. */
export function answerSync(contents: WebContents, pageUrl: string, channel: string, args: unknown[]) {
  return new Promise<unknown>((resolve) => {
    const event = createEvent(contents, pageUrl);
    // The setter is the promise's `resolve`, so the first assignment counts and later ones change
    // nothing.
    Object.defineProperty(event, 'returnValue', { set: resolve });
    // `emit` returns false when nobody listens; the page would otherwise wait for an answer that
    // cannot come.
    if (!ipcMain.emit(channel, event, ...args)) resolve(undefined);
  });
}

/** The sending frame has the address that it had when it sent. */
function createEvent(contents: WebContents, pageUrl: string) {
  return shellEvent({
    type: 'frame',
    sender: contents,
    senderFrame: contents.createFrame(pageUrl),
    processId: 1,
    frameId: 1,
    ports: [],
    reply: (channel: string, ...args: unknown[]) => contents.send(channel, ...args),
  });
}
