/*
 * Sorts a visit into a marketing channel from the parameters of its link and the host of the page
 * before it. Aliases are expanded, source and medium are put in lower case, and then a chain of
 * checks runs in which the first match returns. Click ids come first, then words that name a
 * channel, then the referrer, then a few remaining words, and a direct visit is what is left. The
 * order of the checks therefore carries meaning, and moving one changes results. The word lists
 * below the function decide which source and medium fit where.
 */
import type { attributionConfidenceSchema, marketingChannelSchema } from '@veltrana/shared/attribution';
import { type AttributionParams } from '@veltrana/shared/attribution/params';
import type { z } from 'zod';

import { classifyReferrerHost, findAiAssistant, hostName } from './classifyReferrerHost';
import { expandAliases } from './params';

type Confidence = z.output<typeof attributionConfidenceSchema>;
type Channel = z.output<typeof marketingChannelSchema>;
type Evidence = 'first_party_cookie' | 'http_referrer' | 'url';

type ChannelClassification = {
  attributionConfidence: Confidence;
  channel: Channel;
  evidenceSources: Evidence[];
  medium: string;
  source: string;
};

const UNKNOWN = '(unknown)';

/** Tells from a link's parameters and from the page before it by which way somebody came. */
export function classifyChannel(
  params: AttributionParams | undefined,
  referrerHost: string | null,
): ChannelClassification {
  // Aliases have to be expanded before anything is read: a link with only `uso=news` would
  // otherwise count as untagged.
  const link = expandAliases(params ?? {});
  const source = normalize(link.utm_source);
  const medium = normalize(link.utm_medium);
  const { utm_campaign, utm_content, utm_id, utm_term } = link;
  // Click ids don't count as tags here; they are dealt with before this matters. Source and medium
  // count only if something is left after trimming.
  const isTagged = [source, medium, utm_campaign, utm_content, utm_id, utm_term].some(Boolean);
  // False for an empty medium, as no list holds an empty word.
  const isPaid = PAID_MEDIA.includes(medium);
  const referrer = classifyReferrerHost(referrerHost ?? '');
  const assistant = findAiAssistant(referrerHost ?? '');

  // Keeps the link's own medium if it suits the channel and replaces it otherwise: with a `gclid`,
  // "ppc" stays, but "email" becomes "cpc".
  const mediumAmong = (media: string[], fallback: string) => (media.includes(medium) ? medium : fallback);
  // A tagged link that is judged by its referrer names both as evidence, the address first.
  const byReferrer: Evidence[] = isTagged ? ['url', 'http_referrer'] : ['http_referrer'];
  const found = (
    attributionConfidence: Confidence,
    channel: Channel,
    ofMedium: string,
    ofSource: string,
    evidenceSources: Evidence[] = ['url'],
  ) => ({ attributionConfidence, channel, evidenceSources, medium: ofMedium, source: ofSource });

  // A network's own mark on the click is surer than any words in the link.
  if (link.oppref) return found('exact', 'ai_assistant', 'cpc', 'chatgpt');
  // The click id fixes the channel, yet a source in the link still wins over "google":
  // `gclid=1&utm_source=news` gives paid_search from "news".
  if (link.gclid || link.gbraid || link.wbraid) {
    return found('exact', 'paid_search', mediumAmong(GOOGLE_PAID_MEDIA, 'cpc'), source || 'google');
  }
  if (link.dclid) {
    return found('exact', 'display', mediumAmong(DISPLAY_MEDIA, 'display'), source || 'google');
  }
  if (link.ttclid) {
    return found('strong', 'paid_social', mediumAmong(TIKTOK_PAID_MEDIA, 'paid_social'), source || 'tiktok');
  }
  // Facebook puts `fbclid` on unpaid links too, so the id alone proves no ad. A paid medium or a
  // placement makes it paid_social; without either it is organic_social and merely probable.
  if (link.fbclid || link.fbc) {
    return isPaid || link.placement
      ? found('strong', 'paid_social', mediumAmong(PAID_MEDIA, 'paid_social'), source || 'facebook')
      : found('probable', 'organic_social', mediumAmong(SOCIAL_MEDIA, 'social'), source || 'facebook');
  }

  // Runs before the search check, so that source "google" with medium "paid_social" counts as
  // social. The fallback "facebook" is reached when the medium alone names social.
  if (isPaid && (PAID_SOCIAL_TERMS.includes(source) || PAID_SOCIAL_TERMS.includes(medium))) {
    return found('strong', 'paid_social', medium, source || 'facebook');
  }
  // A bare "cpc" without a source does not pass here, since it doesn't say who was paid; it ends
  // as weak and unknown below.
  if (isPaid && (PAID_SEARCH_SOURCES.includes(source) || PAID_SEARCH_MEDIA.includes(medium))) {
    return found('strong', 'paid_search', medium, source || 'google');
  }
  // Stands before the general paid case, so source "newsletter" with medium "cpc" is still email.
  // Spellings such as "e-mail" are all reported as "email".
  if (EMAIL_MEDIA.includes(medium) || EMAIL_SOURCES.includes(source)) {
    return found('strong', 'email', 'email', source || 'email');
  }
  // Stops the paid links that are left, so that a known referrer further down can't turn them into
  // organic visits.
  if (isPaid) return found('weak', 'unknown', medium, source || UNKNOWN);
  if (OFFLINE_MEDIA.includes(medium)) return found('strong', 'offline', medium, source || UNKNOWN);
  if (AFFILIATE_MEDIA.includes(medium)) {
    return found('strong', 'affiliate', 'affiliate', source || 'affiliate');
  }
  // A link that says "social" without a source borrows the network's name from the referrer: from
  // `l.facebook.com` it becomes "facebook".
  if (SOCIAL_MEDIA.includes(medium)) {
    return found('strong', 'organic_social', medium, source || referrer?.source || UNKNOWN);
  }

  if (AI_ASSISTANT_SOURCES.includes(source)) {
    return found('strong', 'ai_assistant', medium || 'referral', source);
  }
  // Must come before the general referrer check: `gemini.google.com` also fits the pattern for
  // Google search and would become organic_search.
  if (assistant) {
    return found('strong', 'ai_assistant', medium || 'referral', source || assistant, byReferrer);
  }
  // The channel and medium follow the referrer here, whatever medium the link has; its source is
  // kept. Video sites get "organic" like search engines.
  if (referrer) {
    const usualMedium = referrer.channel === 'organic_social' ? 'social' : 'organic';
    return found('strong', referrer.channel, usualMedium, source || referrer.source, byReferrer);
  }

  if (SMS_MEDIA.includes(medium)) return found('strong', 'sms', medium, source || 'sms');
  if (PUSH_MEDIA.includes(medium)) return found('strong', 'push', medium, source || 'push');
  if (DISPLAY_MEDIA.includes(medium)) return found('strong', 'display', medium, source || 'display');
  if (referrerHost) {
    const site = hostName(referrerHost) || referrerHost.toLowerCase();
    return found('probable', 'referral', 'referral', source || site, byReferrer);
  }
  // Somebody tagged the link, so it isn't direct, but its words fit no list. A lone `utm_campaign`
  // ends here with "(unknown)" twice.
  if (isTagged) return found('weak', 'unknown', medium || UNKNOWN, source || UNKNOWN);
  return found('probable', 'direct', '(none)', '(direct)', ['first_party_cookie']);
}

/**
 * The default turns a missing parameter into an empty text, which the `||` fallbacks above then
 * replace.
 */
function normalize(text = '') {
  return text.trim().toLowerCase();
}

// The words that links use, ours and other people's.
const PAID_SEARCH_MEDIA = ['paidsearch', 'paid_search', 'paid-search'];
/**
 * The lists build on one another, so each must stand below those it spreads. Entries have to be in
 * lower case, because they are compared with normalized words.
 */
const GOOGLE_PAID_MEDIA = ['cpc', 'ppc', ...PAID_SEARCH_MEDIA, 'paid', 'cpa'];
const PAID_SOCIAL_MEDIA = ['paid_social', 'paidsocial', 'paid-social'];
const TIKTOK_PAID_MEDIA = [...PAID_SOCIAL_MEDIA, 'ppe', 'paid', 'cpc', 'cpa'];
/**
 * Tells that money was paid, not for what: "cpc" and "paid" need a source to settle the channel.
 */
const PAID_MEDIA = [...GOOGLE_PAID_MEDIA, ...PAID_SOCIAL_MEDIA, 'ppe'];
const EMAIL_MEDIA = ['email', 'e-mail', 'mail', 'newsletter'];
const OFFLINE_MEDIA = ['offline', 'print', 'flyer', 'plakat', 'qr'];
const AFFILIATE_MEDIA = ['affiliate', 'affiliates'];
const SOCIAL_MEDIA = ['social', 'organic-social', 'organic_social', 'social-media'];
const SMS_MEDIA = ['sms', 'mms', 'whatsapp', 'text'];
const PUSH_MEDIA = ['push', 'web_push', 'webpush', 'notification', 'notifications'];
/**
 * "cpm" and "cpv" are missing from PAID_MEDIA, so a link with them passes the paid checks and can
 * reach display.
 */
const DISPLAY_MEDIA = ['display', 'banner', 'cpm', 'cpv'];

const EMAIL_SOURCES = ['email', 'e-mail', 'newsletter'];
const AI_ASSISTANT_SOURCES = [
  'chatgpt',
  'chatgpt.com',
  'openai',
  'perplexity',
  'gemini',
  'claude',
  'copilot',
];
const PAID_SEARCH_SOURCES = [
  'google',
  'googleads',
  'google_ads',
  'google-ads',
  'adwords',
  'bing',
  'microsoft',
  'microsoftads',
  'msn',
  'yahoo',
  'duckduckgo',
  'ecosia',
  'yandex',
  'baidu',
];
/**
 * Checked against source and medium alike. Whole words are compared, so a short entry such as "ig"
 * doesn't match inside a longer one.
 */
const PAID_SOCIAL_TERMS = [
  'facebook',
  'fb',
  'instagram',
  'ig',
  'an',
  'th',
  'meta',
  'tiktok',
  'linkedin',
  'pinterest',
  'snapchat',
  'social',
  ...PAID_SOCIAL_MEDIA,
];
