/**
 * The catalogue of product events: what the page sends, what the platform stores, and the rules for both. A strict
 * record refuses members that it does not name, a loose one keeps them, a plain one drops them.
 */

import { z } from 'zod';

import { attributionConfidenceSchema, clickIdsSchema, marketingChannelSchema } from './attribution';
import { AUTH_PROVIDERS } from './auth-providers';

export const PRODUCT_EVENT_NAMES = [
  'attribution_touchpoint_captured',
  'marketing_link_opened',

  'auth_signup_failed',
  'onboarding_started',
  'signup_completed',
  'signup_page_viewed',
  'signup_started',
  'signup_submitted',
  'signup_validation_failed',
  'social_callback_failed',
  'social_signup_started',

  'onboarding_completed',
  'self_reported_source_submitted',

  'activation_milestone_reached',

  'app_tour_finished',
  'app_tour_postponed',
  'app_tour_step_viewed',
  'content_viewed',
  'feature_viewed',
  'learning_action_completed',
  'learning_action_started',
  'session_ended',
  'session_started',
  'video_milestone_reached',

  'webinar_registration_completed',

  'event_dispatch_failed',
  'event_dispatch_sent',
  'identity_stitch_ambiguous',
  'identity_stitch_succeeded',
] as const;
type ProductEventName = (typeof PRODUCT_EVENT_NAMES)[number];

const filledText = z.string().min(1);
const text = z.string();
const count = z.int().min(0);
const ordinal = z.int().min(1);

/** An ISO time with its zone: browsers on foreign clocks send their own offset, some without the colon. */
const clientTime = z
  .string()
  .refine(
    (time) => z.iso.datetime({ offset: true }).safeParse(withFullOffset(time)).success,
    'Expected an ISO time with a zone',
  )
  .refine((time) => !/\.\d{4}/.test(time), 'at most milliseconds');

function withFullOffset(time: string) {
  return time.replace(/([+-]\d\d)(?::?(\d\d))?$/, (_offset, hours, minutes = '00') => `${hours}:${minutes}`);
}

// ————— What the page sends —————

const client = z.enum(['web', 'desktop', 'mobile-app']);
const authMethod = z.enum(AUTH_PROVIDERS);

const contentType = z.enum([
  'article',
  'case',
  'forum_question',
  'recent_ruling_case',
  'method_school',
  'learning_path',
  'learning_path_test',
  'flashcard_review',
]);
const content = {
  accessTier: z.enum(['free', 'premium', 'unknown']),
  contentId: z.uuid(),
  contentType,
  learningPathId: z.uuid().optional(),
};

const featureName = /^[a-z\d][a-z\d-]{0,39}$/;
const feature = {
  feature: z.string().regex(featureName),
  subFeature: z.literal('').or(z.string().regex(featureName)),
};

const tourStep = {
  layout: z.enum(['desktop', 'mobile']),
  step: ordinal,
  stepId: z.string().regex(/^[a-z\d][a-z\d_-]{0,39}$/),
  total: ordinal,
};
const shownTourStep = { ...tourStep, isReplay: z.boolean() };
const finishedTour = { ...shownTourStep, reason: z.enum(['completed', 'dismissed', 'left_home']) };
const postponedTour = { ...tourStep, reason: z.enum(['later', 'closed', 'left_home']) };

const videoMilestone = {
  milestone: z.enum(['shown', 'started', '10s', '30s', '60s', '120s', '180s', '240s', 'completed']),
  video: z.literal('walkthrough'),
};

/** What a signed-in user did. */
export const ProductAnalyticsEvent = z.discriminatedUnion('eventName', [
  productEvent('app_tour_step_viewed', shownTourStep),
  productEvent('app_tour_finished', finishedTour),
  productEvent('app_tour_postponed', postponedTour),
  productEvent('session_ended', {}),
  productEvent('content_viewed', content),
  productEvent('feature_viewed', feature),
  productEvent('learning_action_started', content),
  productEvent('learning_action_completed', content),
  productEvent('video_milestone_reached', videoMilestone),
]);
export type ProductAnalyticsEvent = z.output<typeof ProductAnalyticsEvent>;

function productEvent<Name extends ProductEventName, Members extends z.ZodRawShape>(
  eventName: Name,
  members: Members,
) {
  return z.strictObject({ eventName: z.literal(eventName), occurredAt: clientTime, ...members });
}

export const ProductAnalyticsBatch = z.strictObject({
  client,
  events: z.array(ProductAnalyticsEvent).min(1).max(50),
  sentAt: clientTime,
});

const signupStep = { client, occurredAt: clientTime, sentAt: clientTime };

/** How far somebody without an account has come. */
export const SignupStepEvent = z.discriminatedUnion('eventName', [
  z.strictObject({ eventName: z.literal('signup_page_viewed'), ...signupStep }),
  z.strictObject({ eventName: z.literal('signup_started'), authMethod, ...signupStep }),
]);
export type SignupStepEvent = z.output<typeof SignupStepEvent>;

export const ONBOARDING_START_ACTIONS = ['learning-paths', 'flashcards', 'cases', 'articles'] as const;

// ————— What the platform stores —————

/** An event as the platform keeps it, whoever sent it. */
export const AnalyticsEventEnvelope = /* @__PURE__ */ defineEnvelope();
export type AnalyticsEventEnvelope = z.output<typeof AnalyticsEventEnvelope>;

/** The names under which Google Analytics hears of events. */
export const GA4_EVENT_NAMES = {
  activation_milestone_reached: 'user_is_active',
  signup_completed: 'sign_up',
  webinar_registration_completed: 'webinar_registration',
} as const satisfies Partial<Record<ProductEventName, string>>;

/** A function, so that the page, which sends no envelopes, can leave all this out. */
function defineEnvelope() {
  const identity = z.strictObject({
    anonymousSessionId: filledText.optional(),
    anonymousVisitorId: filledText.optional(),
    attributionToken: filledText.optional(),
    gaSessionId: filledText.optional(),
    gaUserPseudoId: filledText.optional(),
    userId: z.uuid().optional(),
  });

  const attribution = z.strictObject({
    attributionConfidence: attributionConfidenceSchema.optional(),
    campaign: filledText.optional(),
    clickIds: clickIdsSchema.optional(),
    marketingChannel: marketingChannelSchema.optional(),
    marketingMedium: filledText.optional(),
    marketingSource: filledText.optional(),
  });

  const page = z.strictObject({
    currentUrl: z.url().optional(),
    landingPage: text.optional(),
    pageCategory: filledText.optional(),
    referrerHost: filledText.optional(),
  });

  const visit = {
    browser: z.enum([
      'chrome',
      'edge',
      'desktop_shell',
      'firefox',
      'opera',
      'safari',
      'samsung_internet',
      'other',
      'unknown',
    ]),
    client: z.enum([...client.options, 'native-app']),
    device: z.enum(['desktop', 'mobile', 'tablet', 'other', 'unknown']),
    sessionId: z.uuid(),
  };
  const visitor = { ...visit, visitorId: z.uuid() };

  // What is known of an event beside its envelope.
  const EVENT_PROPERTIES: Record<ProductEventName, z.ZodType<Record<string, unknown>>> = {
    attribution_touchpoint_captured: z.looseObject({
      touchpointId: filledText.optional(),
      touchpointKind: text.optional(),
    }),
    marketing_link_opened: z.object({ campaignId: z.uuid(), linkId: z.uuid(), shortCode: filledText }),

    auth_signup_failed: z.looseObject({
      authMethod: authMethod.optional(),
      errorCategory: text.optional(),
      errorCode: text.optional(),
    }),
    onboarding_started: z.looseObject({}),
    signup_completed: z.looseObject({ authMethod: authMethod.optional(), visitorId: z.uuid().optional() }),
    signup_page_viewed: z.strictObject(visitor),
    signup_started: z.strictObject({ ...visitor, authMethod: authMethod.optional() }),
    signup_submitted: z.looseObject({ authMethod: authMethod.optional() }),
    signup_validation_failed: z.looseObject({ fieldCategory: filledText, fieldName: text.optional() }),
    social_callback_failed: z.looseObject({ errorCode: text.optional(), provider: text.optional() }),
    social_signup_started: z.looseObject({ provider: text.optional() }),

    onboarding_completed: z.looseObject({ startAction: z.enum(ONBOARDING_START_ACTIONS).optional() }),
    self_reported_source_submitted: z.looseObject({
      normalizedSource: text.optional(),
      rawSource: text.optional(),
    }),

    activation_milestone_reached: z.looseObject({ milestone: filledText }),

    app_tour_finished: z.strictObject({ ...visit, ...finishedTour }),
    app_tour_postponed: z.strictObject({ ...visit, ...postponedTour }),
    app_tour_step_viewed: z.strictObject({ ...visit, ...shownTourStep }),
    content_viewed: z.strictObject({ ...visit, ...content }),
    feature_viewed: z.strictObject({ ...visit, ...feature }),
    learning_action_completed: z.strictObject({ ...visit, ...content }),
    learning_action_started: z.strictObject({ ...visit, ...content }),
    session_ended: z.strictObject(visit),
    session_started: z.strictObject(visit),
    video_milestone_reached: z.strictObject({ ...visit, ...videoMilestone }),

    webinar_registration_completed: z.looseObject({ webinarKey: text.optional() }),

    event_dispatch_failed: z.looseObject({
      attempts: count.optional(),
      destination: text.optional(),
      errorMessage: text.optional(),
      sourceEventId: text.optional(),
    }),
    event_dispatch_sent: z.looseObject({
      destination: text.optional(),
      destinationEventId: text.optional(),
      sourceEventId: text.optional(),
    }),
    identity_stitch_ambiguous: z.looseObject({
      candidateCount: count.optional(),
      stitchSignal: text.optional(),
    }),
    identity_stitch_succeeded: z.looseObject({ confidence: text.optional(), stitchSignal: text.optional() }),
  };

  return z
    .object({
      schemaVersion: z.literal(1),
      eventId: filledText,
      eventName: z.enum(PRODUCT_EVENT_NAMES),
      eventSource: z.enum(['admin', 'backend', 'cron', 'formbricks_webhook', 'web_app', 'website']),
      occurredAt: z.iso.datetime(),
      receivedAt: z.iso.datetime(),
      duplicateOfEventId: filledText.nullable().default(null),
      identity: identity.default({}),
      attribution: attribution.default({}),
      page: page.default({}),
      properties: z.record(text, z.unknown()).default({}),
      qualityStatus: z
        .enum(['ambiguous_identity', 'complete', 'duplicate', 'missing_optional_ids', 'missing_required_ids'])
        .default('missing_optional_ids'),
    })
    .transform((envelope, context) => {
      const { data, error } = EVENT_PROPERTIES[envelope.eventName].safeParse(envelope.properties);
      if (data) return { ...envelope, properties: data };
      for (const { message, path } of error.issues) {
        context.addIssue({ code: 'custom', message, path: ['properties', ...path] });
      }
      return z.NEVER;
    });
}
