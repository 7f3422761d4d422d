/**
 * Recognizes well-known sites by their host and names the source and the kind of traffic that they
 * stand for. Each lookup first brings the host into one form, then goes through lists of domains
 * in which subdomains count as well. Google search has a pattern of its own instead of a list
 * entry. AI assistants are looked up separately, and a caller that wants both answers has to ask
 * for the assistant first, because one of them lives under Google's domain.
 */
type ReferrerChannel = 'organic_search' | 'organic_video' | 'organic_social';

/** Domains with the source that they stand for; what comes first wins. */
type Services = readonly (readonly [domain: string, source: string])[];

/**
 * `search.brave.com` is given in full, so other pages under `brave.com` don't count as a search.
 */
const SEARCH_ENGINES: Services = [
  ['bing.com', 'bing'],
  ['duckduckgo.com', 'duckduckgo'],
  ['yahoo.com', 'yahoo'],
  ['yandex.com', 'yandex'],
  ['yandex.ru', 'yandex'],
  ['baidu.com', 'baidu'],
  ['ecosia.org', 'ecosia'],
  ['startpage.com', 'startpage'],
  ['search.brave.com', 'brave'],
  ['qwant.com', 'qwant'],
  ['ask.com', 'ask'],
  ['aol.com', 'aol'],
];

const VIDEO_PLATFORMS: Services = [
  ['youtube.com', 'youtube'],
  ['youtu.be', 'youtube'],
  ['vimeo.com', 'vimeo'],
  ['dailymotion.com', 'dailymotion'],
  ['twitch.tv', 'twitch'],
];

const SOCIAL_NETWORKS: Services = [
  ['facebook.com', 'facebook'],
  ['fb.com', 'facebook'],
  ['fb.me', 'facebook'],
  ['instagram.com', 'instagram'],
  ['twitter.com', 'twitter'],
  ['x.com', 'x'],
  ['t.co', 'twitter'],
  ['linkedin.com', 'linkedin'],
  ['lnkd.in', 'linkedin'],
  ['xing.com', 'xing'],
  ['reddit.com', 'reddit'],
  ['pinterest.com', 'pinterest'],
  ['pinterest.de', 'pinterest'],
  ['quora.com', 'quora'],
  ['tumblr.com', 'tumblr'],
  ['threads.net', 'threads'],
  ['threads.com', 'threads'],
  ['snapchat.com', 'snapchat'],
  ['t.me', 'telegram'],
  ['whatsapp.com', 'whatsapp'],
  ['tiktok.com', 'tiktok'],
];

/**
 * `gemini.google.com` and `copilot.microsoft.com` are given in full, since the domains above them
 * serve much else.
 */
const AI_ASSISTANTS: Services = [
  ['chatgpt.com', 'chatgpt'],
  ['openai.com', 'openai'],
  ['gemini.google.com', 'gemini'],
  ['claude.ai', 'claude'],
  ['perplexity.ai', 'perplexity'],
  ['copilot.microsoft.com', 'copilot'],
  ['copilot.com', 'copilot'],
];

/** What kind of site a visitor came from, where it is a well-known one. */
export function classifyReferrerHost(host: string): { channel: ReferrerChannel; source: string } | undefined {
  const name = hostName(host);
  if (isGoogleSearch(name)) return { channel: 'organic_search', source: 'google' };

  for (const [channel, services] of [
    ['organic_search', SEARCH_ENGINES],
    ['organic_video', VIDEO_PLATFORMS],
    ['organic_social', SOCIAL_NETWORKS],
  ] as const) {
    const source = findSource(services, name);
    if (source) return { channel, source };
  }
  return undefined;
}

export function findAiAssistant(host: string): string | undefined {
  return findSource(AI_ASSISTANTS, hostName(host));
}

export function hostName(host: string) {
  return host.toLowerCase().replace(/^www\./, '');
}

function findSource(services: Services, name: string) {
  // The dot before the domain matters: `m.x.com` belongs to `x.com`, but `netflix.com`, which ends
  // in the same letters, does not.
  return services.find(([domain]) => name === domain || name.endsWith(`.${domain}`))?.[1];
}

/** Google has a domain for nearly every country: `google.de`, `google.co.uk`, `google.com.tr`. */
function isGoogleSearch(name: string) {
  // The first branch takes one ending such as `.de`, the second `.co.uk` or `.com.tr`. The start
  // of the text or a dot must come before "google", so `notgoogle.com` fails while
  // `news.google.com` passes.
  return /(?:^|\.)google(?:\.[^.]*|\.com?\.[^.]*)?$/.test(name);
}
