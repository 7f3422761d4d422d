/*
 * Checks how a landing becomes a touchpoint: with a tagged link, without any trace, and with
 * nothing but Meta's cookie. Each test spreads a bare landing and changes the fields that matter
 * to it.
 */
import { attributionTouchpointSchema } from '@veltrana/shared/attribution/touchpoint';
import { expect, test } from 'vitest';

import { buildLandingTouchpoint } from './landingTouchpoint';

/**
 * With an earlier touch known and no referrer, this base yields null until a test adds a trace.
 */
const landing = { hasPriorFirstTouch: true, landingPage: null, landingPath: null, referrer: null };

test('a tagged link becomes a touchpoint that the platform accepts', () => {
  const touchpoint = buildLandingTouchpoint({
    ...landing,
    attributionParams: { uca: 'spring', gclid: 'g1', clickIds: { msclkid: 'm1' } },
    landingPage: 'https://app.veltrana.de/dashboard',
    landingPath: '/dashboard',
    occurredAt: '2026-01-05T09:30:00.000Z',
    referrer: 'https://www.google.de/',
  });

  // The alias `uca` has to come out as `utm_campaign`, and click ids from both places have to end
  // up in one record.
  expect(touchpoint).toMatchObject({
    campaign: 'spring',
    channel: 'paid_search',
    clickIds: { gclid: 'g1', msclkid: 'm1' },
    kind: 'utm',
    referrerHost: 'www.google.de',
    utm: { utm_campaign: 'spring' },
  });
  // Equality after parsing shows that the schema neither drops nor changes a field.
  expect(attributionTouchpointSchema.parse(touchpoint)).toEqual(touchpoint);
});

test('a visit without a trace counts only as the first one', () => {
  expect(buildLandingTouchpoint({ ...landing, attributionParams: undefined })).toBeNull();
  expect(
    buildLandingTouchpoint({ ...landing, attributionParams: undefined, hasPriorFirstTouch: false }),
  ).toMatchObject({ channel: 'direct', kind: 'direct_landing' });
});

test("Meta's cookie says nothing about this visit, but goes along", () => {
  const attributionParams = { fbc: 'fb.1.2.3' };
  expect(buildLandingTouchpoint({ ...landing, attributionParams })).toBeNull();
  // The referrer makes this visit count. The channel must stay "referral": if the classifier saw
  // `fbc`, it would answer organic_social.
  expect(
    buildLandingTouchpoint({ ...landing, attributionParams, referrer: 'https://forum.beispiel.de:8080/t/1' }),
  ).toMatchObject({
    channel: 'referral',
    clickIds: { fbc: 'fb.1.2.3' },
    kind: 'external_referrer',
    referrerHost: 'forum.beispiel.de:8080',
  });
});
