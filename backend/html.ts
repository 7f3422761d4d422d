/** HTML whose inserted values are escaped, unless they are HTML themselves. */
export class Html {
  constructor(readonly text: string) {}
}

type Insert = Html | string | number | null | undefined | false | readonly Insert[];

export function html(parts: TemplateStringsArray, ...inserts: Insert[]) {
  return new Html(parts.reduce((text, part, index) => text + render(inserts[index - 1]) + part));
}

/** A plain page for developers, readable in the light and in the dark. */
export function pageResponse(title: string, body: Html, status = 200) {
  const page = html`<!doctype html>
    <html lang="de">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width" />
      <title>${title} – Veltrana lokal</title>
      <style>
        ${new Html(STYLES)}
      </style>
      <h1>${title}</h1>
      ${body}
    </html>`;
  return new Response(page.text, { status, headers: { 'content-type': 'text/html; charset=utf-8' } });
}

function render(insert: Insert): string {
  if (insert === null || insert === undefined || insert === false) return '';
  if (insert instanceof Html) return insert.text;
  if (typeof insert === 'object') return insert.map(render).join('');
  return String(insert).replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);
}

const STYLES = `
  :root { color-scheme: light dark; --line: light-dark(#ddd8d2, #45413c); --muted: light-dark(#756f68, #a39d97); }
  body { max-width: 52rem; margin: 2.5rem auto; padding: 0 1.25rem; font: 1rem/1.5 system-ui, sans-serif; }
  h1 { font-size: 1.5rem; } h2 { font-size: 1.1rem; margin: 0; }
  nav { display: flex; flex-wrap: wrap; gap: .5rem 1.25rem; }
  article { border-top: 1px solid var(--line); padding: 1rem 0; }
  article p { margin: .25rem 0; }
  small, .muted { color: var(--muted); }
  code.big { font-size: 1.5rem; letter-spacing: .2em; }
  pre { overflow-x: auto; padding: .75rem; border: 1px solid var(--line); border-radius: .5rem; font-size: .8rem; }
  a { overflow-wrap: anywhere; }
  label { display: block; margin: 1rem 0 .25rem; }
  input, select, button { font: inherit; padding: .5rem .75rem; }
  button { cursor: pointer; }
  form.choices { display: grid; gap: .75rem; max-width: 26rem; }
`;
