/*
 * Fixes how a link's parameters and the referrer's host become a channel, with a table of cases
 * and a check of the evidence named. Many rows set two signals against each other: `gclid` beats a
 * display medium, and a video site as referrer beats `utm_medium=push`, which counts once the
 * referrer is gone. Others mark a border: `fbclid` alone is organic and only probable, but a
 * placement makes it paid, and `google.foo.bar` is a plain referral despite its first label.
 */
import { expect, test } from 'vitest';

import { classifyChannel } from './classifyChannel';

/** What the link says, where it stood, and what that makes: channel, medium, source and confidence. */
test.each<[link: string, referrerHost: string | null, expected: string]>([
  ['utm_source=Facebook&utm_medium=%20CPC%20', null, 'paid_social cpc facebook strong'],
  ['gclid=1&utm_medium=display', null, 'paid_search cpc google exact'],
  ['gclid=1&utm_medium=ppc', null, 'paid_search ppc google exact'],
  ['dclid=1&utm_medium=banner&utm_source=zeit', null, 'display banner zeit exact'],
  ['ttclid=1&utm_medium=email', null, 'paid_social paid_social tiktok strong'],
  ['fbclid=1', null, 'organic_social social facebook probable'],
  ['fbclid=1&placement=feed', null, 'paid_social paid_social facebook strong'],
  ['utm_source=newsletter&utm_medium=cpc', null, 'email email newsletter strong'],
  ['utm_source=zeit&utm_medium=cpc', null, 'unknown cpc zeit weak'],
  ['utm_source=bing&utm_medium=cpc', null, 'paid_search cpc bing strong'],
  ['uso=uni&ume=plakat', null, 'offline plakat uni strong'],
  ['utm_medium=social', 'l.instagram.com', 'organic_social social instagram strong'],
  ['utm_source=chatgpt.com', null, 'ai_assistant referral chatgpt.com strong'],
  ['uca=spring', null, 'unknown (unknown) (unknown) weak'],
  ['', 'gemini.google.com', 'ai_assistant referral gemini strong'],
  ['', 'www.google.co.uk', 'organic_search organic google strong'],
  ['', 'google.foo.bar', 'referral referral google.foo.bar probable'],
  ['', 'de.search.yahoo.com', 'organic_search organic yahoo strong'],
  ['', 'netflix.com', 'referral referral netflix.com probable'],
  ['utm_medium=push', 'm.youtube.com', 'organic_video organic youtube strong'],
  ['utm_medium=push', null, 'push push push strong'],
  ['', null, 'direct (none) (direct) probable'],
])('"%s" from %s', (link, referrerHost, expected) => {
  // The parameters go in decoded but otherwise raw, so `%20CPC%20` arrives as " CPC " and the
  // classifier itself has to trim and lowercase it, and to understand short keys such as `uso`.
  const params = Object.fromEntries(new URLSearchParams(link));
  const { attributionConfidence, channel, medium, source } = classifyChannel(params, referrerHost);
  expect(`${channel} ${medium} ${source} ${attributionConfidence}`).toBe(expected);
});

test('the evidence names what was looked at', () => {
  const evidence = (params: object, host: string | null) => classifyChannel(params, host).evidenceSources;
  expect(evidence({}, 'xing.com')).toEqual(['http_referrer']);
  // The order counts in this comparison: the link comes before the referrer.
  expect(evidence({ utm_campaign: 'spring' }, 'xing.com')).toEqual(['url', 'http_referrer']);
  // With neither a link nor a referrer the list isn't empty but falls back to the cookie.
  expect(evidence({}, null)).toEqual(['first_party_cookie']);
});
