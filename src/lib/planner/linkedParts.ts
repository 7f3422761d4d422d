type TextPart = { text: string; href?: string };

/** Finds the web addresses in what somebody wrote. Punctuation after an address belongs to the sentence. */
export function linkedParts(text: string): TextPart[] {
  const parts: TextPart[] = [];
  let end = 0;
  for (const { 0: candidate, index } of text.matchAll(/(?:https?:\/\/|www\.)[^\s<>]+/gi)) {
    const address = candidate.replace(/[).,;:!?]+$/, '');
    if (!/^(?:https?:\/\/|www\.)./i.test(address)) continue; // nothing but punctuation followed
    if (index > end) parts.push({ text: text.slice(end, index) });
    parts.push({ text: address, href: /^www\./i.test(address) ? `https://${address}` : address });
    end = index + address.length;
  }
  if (end < text.length) parts.push({ text: text.slice(end) });
  return parts;
}
