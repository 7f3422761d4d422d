import { EventEmitter, on } from 'node:events';

import type { SseEventKind } from '@veltrana/shared/live-events';

export type Events = ReturnType<typeof createEvents>;

/** Carries what happens on the platform to the open pages of the user it concerns. */
export function createEvents() {
  const users = new EventEmitter().setMaxListeners(0);
  let connection = new AbortController();

  return {
    /** Answers how many open pages it reached. */
    publish(userId: string, kind: SseEventKind) {
      users.emit(userId, kind);
      return users.listenerCount(userId);
    },

    /** Ends with the page's request, or when the connection is cut. */
    async *listen(userId: string, signal: AbortSignal | undefined): AsyncGenerator<SseEventKind, void> {
      const ended = signal ? AbortSignal.any([signal, connection.signal]) : connection.signal;
      try {
        for await (const [kind] of on(users, userId, { signal: ended })) yield kind as SseEventKind;
      } catch (error) {
        if (!ended.aborted) throw error;
      }
    },

    /** Ends every page's stream. The pages soon ask for another. */
    cut() {
      connection.abort();
      connection = new AbortController();
    },
  };
}
