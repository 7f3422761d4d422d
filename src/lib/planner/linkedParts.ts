type TextPart = { text: string; href?: string };

/** Finds the web addresses in what somebody wrote. Punctuation after an address belongs to the sentence. */
export function linkedParts(text: string): TextPart[] {
  const parts: TextPart[] = [];
  let end = 0;
  for (const { 0: candidate, index } of text.matchAll(/(?:https?:\/\/|www\.)[^\s<>"„“”«»‚‘‹›]+/gi)) {
    const address = withoutPunctuation(candidate);
    if (!/^(?:https?:\/\/|www\.)./i.test(address)) continue; // nothing but punctuation followed
    if (index > end) parts.push({ text: text.slice(end, index) });
    parts.push({ text: address, href: /^www\./i.test(address) ? `https://${address}` : address });
    end = index + address.length;
  }
  if (end < text.length) parts.push({ text: text.slice(end) });
  return parts;
}

/** A bracket that opens in the address closes there, too: …/wiki/Abstraktionsprinzip_(Recht) */
function withoutPunctuation(candidate: string) {
  const opened = countOf('(', candidate);
  let closed = countOf(')', candidate);
  let end = candidate.length;
  for (; ").,;:!?'’…".includes(candidate.charAt(end - 1)); end -= 1) {
    if (candidate[end - 1] !== ')') continue;
    if (closed <= opened) break;
    closed -= 1;
  }
  return candidate.slice(0, end);
}

const countOf = (sign: string, text: string) => text.split(sign).length - 1;
