import { expect, test, vi } from 'vitest';

import { hasConsentFor, hasRefused, readConsentRecord } from './consentRecord';

const none = { gtm: false, posthog: false };

test.each<[string, object | undefined, { gtm: boolean; refused: boolean }]>([
  ['', undefined, { gtm: false, refused: false }],
  ['{"gtm":true', undefined, { gtm: false, refused: false }],
  ['{"gtm":true,"posthog":true,"t":5,"v":2}', undefined, { gtm: false, refused: false }],
  [
    '{"gtm":true,"posthog":false,"t":5,"v":1}',
    { selection: { gtm: true, posthog: false }, decidedAt: 5 },
    { gtm: true, refused: false },
  ],
  ['{"gtm":"true","t":-1,"v":1}', { selection: none }, { gtm: false, refused: false }],
  ['{"gtm":false,"v":1}', { selection: none }, { gtm: false, refused: true }],
])('the cookie %s', (cookie, record, { gtm, refused }) => {
  vi.spyOn(document, 'cookie', 'get').mockReturnValue(`veltrana_consent=${encodeURIComponent(cookie)}`);

  expect(readConsentRecord()).toEqual(record);
  expect(hasConsentFor('gtm')).toBe(gtm);
  expect(hasRefused('gtm')).toBe(refused);
});
