import { describe, expect, test } from 'vitest';

import { AnalyticsEventEnvelope, ProductAnalyticsBatch } from './events';

const now = '2026-01-05T09:30:00.000Z';
const uuid = '5f0c1d2e-8a4b-4c6d-9e7f-102030405060';
const view = { eventName: 'feature_viewed', feature: 'library', subFeature: '', occurredAt: now };
const batch = { client: 'web', events: [view], sentAt: now };

const accepts = (value: unknown) => ProductAnalyticsBatch.safeParse(value).success;

test.each([
  ['an offset without a colon', { sentAt: '2026-01-05T10:30:00.123+0100' }, true],
  ['an offset of whole hours', { sentAt: '2026-01-05T10:30:00-05' }, true],
  ['no zone', { sentAt: '2026-01-05T10:30:00' }, false],
  ['a day alone', { sentAt: '2026-01-05' }, false],
  ['a day that does not exist', { sentAt: '2026-02-30T10:30:00Z' }, false],
  ['fifty events', { events: Array(50).fill(view) }, true],
  ['fifty-one events', { events: Array(51).fill(view) }, false],
  ['no events', { events: [] }, false],
  ['a client that only the platform knows', { client: 'native-app' }, false],
  ['a feature in capitals', { events: [{ ...view, feature: 'Library' }] }, false],
  ['a feature of 41 characters', { events: [{ ...view, feature: 'a'.repeat(41) }] }, false],
  ['a member that nobody named', { events: [{ ...view, page: '/library' }] }, false],
])('a batch with %s', (_case, changes, isAccepted) => {
  expect(accepts({ ...batch, ...changes })).toBe(isAccepted);
});

test('times finer than a millisecond are refused by name', () => {
  const { error } = ProductAnalyticsBatch.safeParse({ ...batch, sentAt: '2026-01-05T09:30:00.1234Z' });
  expect(error?.issues).toMatchObject([{ path: ['sentAt'], message: 'at most milliseconds' }]);
});

describe('what the platform stores', () => {
  const envelope = {
    schemaVersion: 1,
    eventId: 'e1',
    eventName: 'marketing_link_opened',
    eventSource: 'website',
    occurredAt: now,
    receivedAt: now,
    properties: { campaignId: uuid, linkId: uuid, shortCode: 'start', browser: 'chrome' },
  };

  test('an envelope gets its defaults, and properties lose what the event does not have', () => {
    expect(AnalyticsEventEnvelope.parse(envelope)).toMatchObject({
      duplicateOfEventId: null,
      identity: {},
      properties: { campaignId: uuid, linkId: uuid, shortCode: 'start' },
      qualityStatus: 'missing_optional_ids',
    });
  });

  test('open events keep everything', () => {
    const properties = { milestone: 'user_is_active', minutes: 15 };
    const event = { ...envelope, eventName: 'activation_milestone_reached', properties };
    expect(AnalyticsEventEnvelope.parse(event).properties).toEqual(properties);
  });

  test('a wrong property is reported where it stands', () => {
    const event = { ...envelope, properties: { ...envelope.properties, linkId: 'start' } };
    expect(AnalyticsEventEnvelope.safeParse(event).error?.issues).toMatchObject([
      { path: ['properties', 'linkId'] },
    ]);
  });
});
