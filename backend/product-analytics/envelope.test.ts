/*
 * Checks that `toEnvelope` writes one instant, given with three different offsets, as the same UTC
 * time.
 */
import { expect, test } from 'vitest';

import { toEnvelope } from './envelope';

// 10:30 at +01 and 08:00 at -0130 are both 09:30 in UTC.
test.each(['2026-01-05T10:30:00.5+01', '2026-01-05T08:00:00.500-0130', '2026-01-05T09:30:00.500Z'])(
  '%s is stored in UTC',
  (occurredAt) => {
    const userId = '5f0c1d2e-8a4b-4c6d-9e7f-102030405060';
    const sender = { client: 'web', request: new Request('http://localhost'), userId };
    expect(toEnvelope({ eventName: 'session_ended', occurredAt }, sender).occurredAt).toBe(
      '2026-01-05T09:30:00.500Z',
    );
  },
);
