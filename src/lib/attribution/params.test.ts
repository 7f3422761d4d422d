/*
 * Pins down the rules for reading and comparing link parameters, for telling foreign referrers
 * from our own, and for packing the last touch into a request header. Tables of inputs and
 * expected results cover the first three, with edge cases such as empty values, duplicates and
 * lengths right at a limit.
 */
import { expect, test } from 'vitest';

import { parseAttributionParams, sameAttributionParams, URL_ATTRIBUTION_KEYS } from './params';
import { getExternalReferrer } from './referrer';
import { buildTouchContextHeader } from './touchContext';

// Empty values vanish, and of two equal keys the later one counts. One value beyond 2048
// characters fails the whole schema, so even the valid `utm_source` beside it is lost.
test.each<[string, object | undefined]>([
  ['', undefined],
  ['find=Anspruch', undefined],
  ['fbp=fb.1&placement=feed', undefined],
  ['fbc=fb.1', { fbc: 'fb.1' }],
  ['uso=news&utm_medium=&find=x', { uso: 'news' }],
  ['utm_source=a&utm_source=b&clickIds=x', { utm_source: 'b' }],
  [`utm_source=news&oppref=${'x'.repeat(2048)}`, { utm_source: 'news', oppref: 'x'.repeat(2048) }],
  [`utm_source=news&oppref=${'x'.repeat(2049)}`, undefined],
])('the query "%.40s" tells %o', (query, expected) => {
  expect(parseAttributionParams(new URLSearchParams(query))).toEqual(expected);
});

test.each([
  ['an alias stands for its key', { uso: 'news' }, { utm_source: 'news' }, true],
  ['an empty key gives way to its alias', { uso: 'news', utm_source: '' }, { utm_source: 'news' }, true],
  ['a filled key wins over its alias', { uso: 'news', utm_source: 'blog' }, { utm_source: 'news' }, false],
  ['Meta cookies and placement play no part', { gclid: '1', fbp: 'a', placement: 'b' }, { gclid: '1' }, true],
  [
    'another click is another touch',
    { utm_source: 'news', gclid: '1' },
    { utm_source: 'news', gclid: '2' },
    false,
  ],
  ['nothing is never the same', undefined, undefined, false],
])('%s', (_rule, one, other, same) => {
  // Asked both ways round, since the answer must not depend on which record comes first.
  expect(sameAttributionParams(one, other)).toBe(same);
  expect(sameAttributionParams(other, one)).toBe(same);
});

test('addresses carry 22 keys', () => {
  // Six full keys, their six aliases, seven click ids, and `fbc`, `fbp` and `placement` make 22. A
  // key added to the shared schema fails here and calls for a decision on whether it marks a
  // marketing link.
  expect(URL_ATTRIBUTION_KEYS).toHaveLength(22);
});

// `nichtveltrana.de` ends in the letters of our domain but has no dot before them, so it is
// foreign. The last row shows that the fragment goes and the query stays.
test.each([
  ['', null],
  ['kein Verweis', null],
  ['android-app://com.google.android.gm/', null],
  ['https://app.veltrana.de/library', null],
  ['https://blog.veltrana.de/', null],
  ['https://seite.beispiel.de/x', null],
  ['https://nichtveltrana.de/', 'https://nichtveltrana.de/'],
  ['https://www.beck.de/artikel?id=1#absatz', 'https://www.beck.de/artikel?id=1'],
])('the referrer "%s" reads as %s', (referrer, expected) => {
  expect(getExternalReferrer(referrer, 'https://seite.beispiel.de')).toBe(expected);
});

test('the header holds ASCII only, and is left out when it grows too long', () => {
  const context = (utm_campaign: string) => ({
    observedAt: '2026-03-01T10:00:00.000Z',
    params: { utm_campaign },
    touchId: '9b2b3c1e-0d5a-4a6e-8f3b-2d1c0e9f8a7b',
    version: 1 as const,
  });
  const name = 'x-attribution-touch-context';
  // What is left for the campaign once the rest of the JSON is counted. Each "x" adds one
  // character, so `room` of them reach 8192 exactly and one more is too many.
  const room = 8192 - JSON.stringify(context('')).length;

  const { [name]: header = '' } = buildTouchContextHeader(context('Prüfung 🎓'));
  expect(header).toContain(String.raw`Pr\u00fcfung \ud83c\udf93`);
  // The escapes are ordinary JSON, so parsing brings back the umlaut and the emoji, which was
  // written as two units.
  expect(JSON.parse(header)).toEqual(context('Prüfung 🎓'));
  expect(buildTouchContextHeader(context('x'.repeat(room)))).toHaveProperty(name);
  expect(buildTouchContextHeader(context('x'.repeat(room + 1)))).toEqual({});
  expect(buildTouchContextHeader(undefined)).toEqual({});
});
