import { generateUuid } from '@veltrana/utils/uuid.utils';

/** The monitoring event that tells of an error, and the backend's id of the failed request. */
export type ReportedEvent = { eventId: string; errorId?: string };

const events = new WeakMap<object, ReportedEvent>();
const listeners = new Set<() => void>();

/** Which event tells of which error object. Screens that show the error quote it to the user. */
export const reportedEvents = {
  get: (error: object) => events.get(error),

  set(error: object, event: ReportedEvent) {
    events.set(error, event);
    for (const listener of listeners) listener();
  },

  /** The event of an error, which gets its id here: it has to be known before the report is sent. */
  assign(error: object, errorId?: string): ReportedEvent {
    const known = events.get(error);
    if (known) return known;
    const event = { eventId: generateUuid().replaceAll('-', ''), errorId };
    reportedEvents.set(error, event);
    return event;
  },

  subscribe: (listener: () => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
