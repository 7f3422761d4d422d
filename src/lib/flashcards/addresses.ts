import { parseUrl } from '@/utils/parseUrl';

const LINK_SCHEMES = new Set(['http', 'https', 'mailto']);
const IMAGE_SCHEMES = new Set(['http', 'https']);

export const normalizeLinkUrl = (input: string) => normalizeUrlInput(input, LINK_SCHEMES);
export const normalizeImageUrl = (input: string) => normalizeUrlInput(input, IMAGE_SCHEMES);

/** The address that somebody meant, written as they wrote it; none when it leads nowhere. */
export function normalizeUrlInput(input: string, schemes: ReadonlySet<string>): string | undefined {
  const text = input.trim();
  if (!text) return;

  // "beispiel.de:8080" has none, but a mailbox may begin with a digit.
  const hasScheme = /^[a-z][a-z\d+.-]*:/i.test(text) && !/^(?!mailto:)[^:/?#]+:\d/i.test(text);
  const address = hasScheme ? text : `https://${text}`;
  const url = parseUrl(address);
  if (!url) return;

  const { hostname, pathname, protocol } = url;
  const scheme = protocol.slice(0, -1);
  if (!schemes.has(scheme)) return;
  return (scheme === 'mailto' ? isMailbox(pathname) : isDomain(hostname)) ? address : undefined;
}

function isMailbox(path: string) {
  try {
    return /[^\s@]@[^\s@]/.test(decodeURIComponent(path));
  } catch {
    return false; // a lone "%"
  }
}

function isDomain(host: string) {
  const labels = host.replace(/\.$/, '').split('.');
  return labels.length > 1 && labels.every(Boolean);
}
