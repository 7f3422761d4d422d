import { expect, test } from 'vitest';

import { CONSENT_ALL_DENIED as none, CONSENT_ALL_GRANTED as all } from './consentRecord';
import { reconcileConsent, toServerConsent } from './reconcileConsent';

const now = 1000;

test.each<
  [
    string,
    Parameters<typeof reconcileConsent>[0]['cookie'],
    ReturnType<typeof toServerConsent> | null,
    object,
  ]
>([
  ['nobody decided', undefined, null, { action: 'none' }],
  [
    'only the account knows',
    undefined,
    toServerConsent(all, 5),
    { action: 'writeCookie', decidedAt: 5, selection: all },
  ],
  [
    'only the browser knows',
    { selection: all, decidedAt: 5 },
    null,
    { action: 'upload', decidedAt: 5, selection: all },
  ],
  ['the browser forgot when', { selection: all }, null, { action: 'upload', decidedAt: now, selection: all }],
  [
    'the browser decided later',
    { selection: all, decidedAt: 9 },
    toServerConsent(none, 5),
    { action: 'upload', decidedAt: 9, selection: all },
  ],
  [
    'the account decided later',
    { selection: all, decidedAt: 5 },
    toServerConsent(none, 9),
    { action: 'writeCookie', decidedAt: 9, selection: none },
  ],
  [
    'a cookie without a time is older than any',
    { selection: all },
    toServerConsent(none, 9),
    { action: 'writeCookie', decidedAt: 9, selection: none },
  ],
  [
    'both agree',
    { selection: all, decidedAt: 9 },
    toServerConsent(all, 5),
    { action: 'writeCookie', decidedAt: 5, selection: all },
  ],
  [
    'the account speaks of another version',
    { selection: all, decidedAt: 5 },
    { ...toServerConsent(none, 9), v: 2 as 1 },
    { action: 'upload', decidedAt: 5, selection: all },
  ],
])('%s', (_case, cookie, server, expected) => {
  expect(reconcileConsent({ cookie, now, server })).toEqual(expected);
});
