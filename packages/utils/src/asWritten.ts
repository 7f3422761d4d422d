/**
 * Text from elsewhere, in the letters that a keyboard writes. Many PDFs part an umlaut into "a" and "¨", or join "f" and
 * "i", and our own titles have soft hyphens. Nobody sees it, but whoever searches for such a word doesn't find it.
 */
export function asWritten(text: string) {
  return text
    .replaceAll('\u00AD', '')
    .normalize('NFC')
    .replaceAll(/[\uFB00-\uFB06]/g, (joined) => joined.normalize('NFKC'));
}
