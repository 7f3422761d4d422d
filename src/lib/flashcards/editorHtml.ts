/** What an editor writes when nothing stands in it. */
export const EMPTY_EDITOR_HTML: ReadonlySet<string> = new Set([
  '',
  '<p></p>',
  '<p><br></p>',
  '<h1></h1>',
  '<h2></h2>',
  '<h3></h3>',
]);

export function normalizeEmptyEditorHtml(html: string) {
  return EMPTY_EDITOR_HTML.has(html.trim()) ? '' : html;
}
