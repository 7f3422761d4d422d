/** The text of HTML without its tags and character references, for excerpts and search. */
export function stripHtml(html: string, withSpaces = false) {
  const gap = withSpaces ? ' ' : '';
  return html
    .replaceAll(/<\/?[^>]+(?:>|$)/g, gap)
    .replaceAll(/&[^\s;]*;?/g, (match) => (match.length > 2 && match.endsWith(';') ? gap : match))
    .replaceAll(/\s{2,}/g, ' ');
}
