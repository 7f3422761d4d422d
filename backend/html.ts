/** HTML whose inserted values are escaped, unless they are HTML themselves. */
export class Html {
  /**
   * Escapes nothing. Escaping happens in `render`, so text wrapped here directly reaches the page
   * as it is.
   */
  constructor(readonly text: string) {}
}

/**
 * null, undefined and false are allowed so that optional parts can be written as `condition &&
 * html`; they leave no trace in the page.
 */
type Insert = Html | string | number | null | undefined | false | readonly Insert[];

export function html(parts: TemplateStringsArray, ...inserts: Insert[]) {
  // Without a start value, reduce begins with the first part and index 1, so `inserts[index - 1]`
  // is the value just before the current part. `<p>${'a<b'}</p>` becomes `<p>`, then `a&#60;b`,
  // then `</p>`.
  return new Html(parts.reduce((text, part, index) => text + render(inserts[index - 1]) + part));
}

/** A page for developers, with the way to the others. */
export function developerPage(title: string, body: Html) {
  const ways = html`<nav>
    <a href="/">Local backend</a>
    <a href="/mailbox">Mailbox</a>
    <a href="/reports">Reports</a>
    <a href="/support">Support view</a>
  </nav>`;
  return pageResponse(title, body, { before: ways, language: 'en' });
}

/** Ends a developer's form where it began, with a word on what has happened. */
export function backToFrontPage(notice: string) {
  // Status 303 makes the browser fetch the front page with GET, so a reload doesn't send the form
  // again. URLSearchParams encodes the notice: "a & b" becomes `a+%26+b`.
  return new Response(null, { status: 303, headers: { location: `/?${new URLSearchParams({ notice })}` } });
}

/** A plain page without scripts, readable in the light and in the dark. */
export function pageResponse(
  title: string,
  body: Html,
  { before, language = 'de', status = 200 }: { before?: Html; language?: string; status?: number } = {},
) {
  // The title is a plain string and gets escaped in both places, while `body` and `before` are
  // Html and go in unchanged. STYLES is wrapped for the same reason: browsers don't decode
  // character references inside a style element, so escaped quotes or `>` would break the CSS.
  const page = html`<!doctype html>
    <html lang="${language}">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width" />
      <title>${title} – Veltrana lokal</title>
      <style>
        ${new Html(STYLES)}
      </style>
      ${before}
      <h1>${title}</h1>
      ${body}
    </html>`;
  return new Response(page.text, { status, headers: { 'content-type': 'text/html; charset=utf-8' } });
}

function render(insert: Insert): string {
  // Tests for these three values and not for falsiness, so the number 0 is still printed.
  if (insert === null || insert === undefined || insert === false) return '';
  // Has to come before the next test, since an Html is an object too but has no `map`.
  if (insert instanceof Html) return insert.text;
  // Only arrays are left here. Their items are rendered one by one, so strings among them are
  // escaped as well, and joined without the commas that String would add.
  if (typeof insert === 'object') return insert.map(render).join('');
  // Quotes are escaped along with the rest, so a value can't end a quoted attribute such as
  // `lang="${language}"`: a `"` becomes `&#34;`.
  return String(insert).replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);
}

/**
 * Each `light-dark()` picks its first or second colour by the `color-scheme` on :root; without
 * that declaration the light one would be used throughout.
 */
const STYLES = `
  :root {
    color-scheme: light dark;
    --page: light-dark(#fff, #1e1c1a); --text: light-dark(#1b1a18, #f2efec); --muted: light-dark(#6b6560, #a39d97);
    --line: light-dark(#ddd8d2, #4a4540); --raised: light-dark(#f6f3f0, #2a2724); --link: light-dark(#a90000, #ef9a92);
  }
  * { box-sizing: border-box; }
  body { max-width: 46rem; margin: 2rem auto 4rem; padding: 0 1.25rem; font: 1rem/1.5 system-ui, sans-serif;
    color: var(--text); background: var(--page); }
  h1 { font-size: 1.6rem; margin: 1.5rem 0 .5rem; }
  h2 { font-size: 1.1rem; margin: 0; }
  a { color: var(--link); overflow-wrap: anywhere; }
  nav { display: flex; flex-wrap: wrap; gap: .25rem 1.25rem; margin: .5rem 0 1rem; }
  small, .muted { color: var(--muted); }
  article, details { border-top: 1px solid var(--line); padding: .9rem 0; }
  article p { margin: .25rem 0; }
  summary { cursor: pointer; overflow-wrap: anywhere; }
  summary small { display: block; padding-left: 1.1rem; }
  code.big { font-size: 1.6rem; letter-spacing: .2em; }
  pre { overflow-x: auto; padding: .75rem; border-radius: .5rem; font-size: .8rem; background: var(--raised); }
  [role=status] { margin: 1rem 0; padding: .6rem .9rem; border-radius: .5rem; background: var(--raised); }
  form { display: grid; gap: .9rem; max-width: 26rem; margin: 0 0 .75rem; }
  form:has(h2) { margin-top: 2.5rem; }
  form p { margin: -.6rem 0 0; }
  label { display: grid; gap: .25rem; }
  input, select, textarea, button { font: inherit; width: 100%; padding: .55rem .8rem; border: 1px solid var(--line);
    border-radius: .5rem; color: inherit; background: var(--page); }
  button { cursor: pointer; background: var(--raised); }
  button:hover { border-color: var(--muted); }
`;
