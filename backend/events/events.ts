import { EventEmitter, on } from 'node:events';

import type { SseEventKind } from '@veltrana/shared/live-events';

export type Events = ReturnType<typeof createEvents>;

/** Carries what happens on the platform to the open pages of the user it concerns. */
export function createEvents() {
  const users = new EventEmitter().setMaxListeners(0);
  const closing = new AbortController();

  return {
    publish(userId: string, kind: SseEventKind) {
      users.emit(userId, kind);
    },

    /** Ends with the page's request or with the backend. */
    async *listen(userId: string, signal: AbortSignal | undefined): AsyncGenerator<SseEventKind, void> {
      const ended = signal ? AbortSignal.any([signal, closing.signal]) : closing.signal;
      try {
        for await (const [kind] of on(users, userId, { signal: ended })) yield kind as SseEventKind;
      } catch (error) {
        if (!ended.aborted) throw error;
      }
    },

    close() {
      closing.abort();
    },
  };
}
