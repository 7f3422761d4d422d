import { expect, test } from 'vitest';

import { releaseFreshnessStatus } from './releaseFreshness.store';

const NOW = 1_800_000_000_000;
const HOUR = 3_600_000;

test.each([
  ['fresh', 0, null, 'hidden'],
  ['stale', 0, 0, 'dismissible'],
  ['dismissed', HOUR, 0, 'hidden'],
  ['stale for a day, dismissed', 30 * HOUR, -24 * HOUR, 'persistent'],
])('the banner of a %s page', (_, dismissedFor, staleSince, status) => {
  const state = {
    clock: NOW,
    dismissedUntil: NOW + dismissedFor,
    staleSince: staleSince === null ? null : NOW + staleSince,
  };
  expect(releaseFreshnessStatus(state)).toBe(status);
});
