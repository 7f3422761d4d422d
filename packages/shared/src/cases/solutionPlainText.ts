/** What can be read of a solution's HTML. By its length page and backend judge whether it is enough to be proofread. */
export function solutionPlainText(html: string) {
  return html
    .replaceAll(/<script\b[^>]*>[\s\S]*?<\/script\s*>/gi, ' ')
    .replaceAll(/<style\b[^>]*>[\s\S]*?<\/style\s*>/gi, ' ')
    .replaceAll(/<!--[\s\S]*?-->/g, ' ')
    .replaceAll(/<(?:"[^"]*"|'[^']*'|[^"'>])*>/g, ' ')
    .replaceAll(/&(?:#39|[a-z]+);/g, (entity) => CHARACTERS[entity] ?? entity)
    .replaceAll(/&#(\d+);/g, (_, digits: string) => characterAt(Number.parseInt(digits, 10)))
    .replaceAll(/&#x([\da-f]+);/gi, (_, digits: string) => characterAt(Number.parseInt(digits, 16)))
    .replaceAll(/\s+/g, ' ')
    .trim();
}

const CHARACTERS: Readonly<Record<string, string>> = {
  '&amp;': '&',
  '&lt;': '<',
  '&gt;': '>',
  '&quot;': '"',
  '&apos;': "'",
  '&#39;': "'",
  '&nbsp;': ' ',
  '&ndash;': '–',
  '&mdash;': '—',
  '&hellip;': '…',
  '&copy;': '©',
  '&reg;': '®',
  '&trade;': '™',
  '&euro;': '€',
};

function characterAt(codePoint: number) {
  return codePoint <= 0x10_ff_ff ? String.fromCodePoint(codePoint) : ' ';
}
