import { ProductAnalyticsEvent } from '@veltrana/shared/events';

export type OmitFromEach<Union, Key extends PropertyKey> = Union extends unknown ? Omit<Union, Key> : never;

/** An event as features report it; its time is added here. */
export type TrackedEvent = OmitFromEach<ProductAnalyticsEvent, 'occurredAt'>;

type Options = {
  /** Events are a user's; without one, none are taken. */
  findUserId: () => string | undefined;
  send: (events: ProductAnalyticsEvent[]) => void;
  onInvalidEvent: (eventName: string) => void;
};

const MAX_BATCH = 50;
const BATCH_PAUSE_MS = 2000;
const REPEAT_PAUSE_MS = 30 * 60_000;

/** Collects what a user does into batches, and counts the same thing only once in half an hour. */
export function createEventQueue({ findUserId, onInvalidEvent, send }: Options) {
  const acceptedAt = new Map<string, number>();
  let queue: ProductAnalyticsEvent[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;
  let userId: string | undefined;

  /** What one user did is never sent in the name of the next. */
  function followUser() {
    const current = findUserId();
    if (current !== userId) {
      acceptedAt.clear();
      queue = [];
    }
    userId = current;
    return current !== undefined;
  }

  function flush() {
    clearTimeout(timer);
    timer = undefined;
    const hasUser = followUser();
    const events = queue;
    queue = [];
    if (hasUser && events.length > 0) send(events);
  }

  return {
    flush,

    track(tracked: TrackedEvent) {
      if (!followUser()) return;
      const now = Date.now();
      const key = keyOf(tracked);
      if (now - (acceptedAt.get(key) ?? -Infinity) < REPEAT_PAUSE_MS) return;

      const event = ProductAnalyticsEvent.safeParse({ ...tracked, occurredAt: new Date(now).toISOString() });
      if (!event.success) return onInvalidEvent(tracked.eventName);
      acceptedAt.set(key, now);
      queue.push(event.data);
      if (queue.length >= MAX_BATCH) flush();
      else timer ??= setTimeout(flush, BATCH_PAUSE_MS);
    },

    endSession() {
      if (followUser()) queue.push({ eventName: 'session_ended', occurredAt: new Date().toISOString() });
      flush();
    },
  };
}

const CONTENT_KEY = ['contentType', 'contentId'];

/** What makes two events the same thing, done twice. */
const KEY_MEMBERS: Record<TrackedEvent['eventName'], readonly string[]> = {
  app_tour_finished: ['isReplay'],
  app_tour_postponed: [],
  app_tour_step_viewed: ['isReplay', 'layout', 'stepId'],
  content_viewed: CONTENT_KEY,
  feature_viewed: ['feature', 'subFeature'],
  learning_action_completed: CONTENT_KEY,
  learning_action_started: CONTENT_KEY,
  session_ended: [],
  video_milestone_reached: ['video', 'milestone'],
};

function keyOf(event: TrackedEvent) {
  const members = event as Record<string, unknown>;
  return [event.eventName, ...KEY_MEMBERS[event.eventName].map((name) => members[name])].join(':');
}
