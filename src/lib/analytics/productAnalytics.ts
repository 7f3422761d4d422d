/** Product events of the page's own: they go to the platform, for signed-in users, and to nobody else. */

import { IDENTITY_SESSION_COOKIE } from '@veltrana/identity';
import type { SignupStepEvent } from '@veltrana/shared/events';

import { apiClient } from '@/lib/api';
import { readCookie } from '@/lib/cookies';
import { getCurrentAppClient } from '@/lib/currentAppClient';
import { logger } from '@/lib/logger';
import { isSupportViewTab } from '@/lib/support-view/supportView.store';

import { createEventQueue, type OmitFromEach, type TrackedEvent } from './eventQueue';
import { featureOfMatches } from './featureOfMatches';

type Auth = { isAuthenticated: boolean; user?: { id: string } };

/** What is asked of the page's router. */
type Router = {
  options: { context: { auth: Auth } };
  state: { matches: Parameters<typeof featureOfMatches>[0] };
  subscribe: (event: 'onResolved', listener: () => void) => unknown;
};

let router: Router | undefined;
const queue = createEventQueue({
  findUserId: () => (isSupportViewTab() ? undefined : readAuth()?.user?.id),
  onInvalidEvent: (eventName) =>
    logger.debug({ operation: 'productAnalytics.track' }, `Invalid product event dropped: ${eventName}`),
  send: (events) =>
    ignoreFailure(
      apiClient.productAnalytics.captureEvents.mutate({
        client: getCurrentAppClient(),
        events,
        sentAt: new Date().toISOString(),
      }),
    ),
});

/** Starts counting, once a page: which features are opened, and when the page is left. */
export function initProductAnalytics(pageRouter: Router) {
  if (router || typeof document === 'undefined') return;
  router = pageRouter;

  const trackFeature = () => {
    const feature = featureOfMatches(pageRouter.state.matches);
    if (feature) trackProductEvent({ eventName: 'feature_viewed', ...feature });
  };
  pageRouter.subscribe('onResolved', trackFeature);
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState === 'hidden') queue.endSession();
    else trackFeature();
  });
  window.addEventListener('pagehide', () => queue.flush());
}

/** Reports what the user did. Nothing comes of it where nobody counts, and it never fails. */
export function trackProductEvent(event: ProductEvent) {
  try {
    const tracked = 'contentId' in event ? withAccessTier(event) : event;
    if (router) queue.track(tracked);
  } catch {
    // Counting must never stop what it counts.
  }
}

export const flushProductAnalytics = () => queue.flush();

type ContentEvent = Extract<TrackedEvent, { accessTier: unknown }>;
type UntieredEvent = OmitFromEach<ContentEvent, 'accessTier'> & { accessTier?: AccessTier };

/** Whoever has no access tier at hand leaves it out. */
type ProductEvent = Exclude<TrackedEvent, ContentEvent> | UntieredEvent;
export type ContentType = ContentEvent['contentType'];
export type AccessTier = ContentEvent['accessTier'];

const knownAccessTiers = new Map<string, AccessTier>();

function withAccessTier(event: UntieredEvent): ContentEvent {
  const key = `${event.contentType}:${event.contentId}`;
  const known = knownAccessTiers.get(key);
  const accessTier = event.accessTier ?? known ?? 'unknown';
  if (accessTier !== 'unknown' || !known) knownAccessTiers.set(key, accessTier);
  return { ...event, accessTier };
}

/** For those who report something about content without having it at hand. */
export function getKnownAccessTier(contentType: ContentType, contentId: string) {
  return knownAccessTiers.get(`${contentType}:${contentId}`);
}

export function trackContentEventWithKnownTier(
  eventName: ContentEvent['eventName'],
  contentType: ContentType,
  contentId: string,
) {
  trackProductEvent({ contentId, contentType, eventName });
}

type SignupStep = OmitFromEach<SignupStepEvent, 'client' | 'occurredAt' | 'sentAt'>;

const sentSignupSteps = new Set<string>();

/** Reports how far a visitor has come on the way to an account, each step once a visit. */
export function trackSignupStep(step: SignupStep) {
  const sessionId = readCookie(IDENTITY_SESSION_COOKIE);
  if (isSupportViewTab() || readAuth()?.isAuthenticated !== false || !sessionId) return;
  const key = `${step.eventName}:${sessionId}`;
  if (sentSignupSteps.has(key)) return;
  sentSignupSteps.add(key);

  const now = new Date().toISOString();
  const event = { ...step, client: getCurrentAppClient(), occurredAt: now, sentAt: now };
  ignoreFailure(apiClient.productAnalytics.captureSignupStep.mutate(event));
}

function readAuth() {
  return router?.options.context.auth;
}

/** A missing event is no reason to trouble anybody. */
function ignoreFailure(sending: Promise<unknown>) {
  sending.catch(() => {});
}
