import { type Html, html } from '../html';
import type { ZipEntry } from './zip';

/** A file of somebody's export. Its name is that of what it holds; two may have the same. */
export type ExportedFile = { folder: string; name: string; content: Buffer };

/** Gives each file a place of its own, whatever people have called it. */
export function placeFiles(files: readonly ExportedFile[]): ZipEntry[] {
  const taken = new Set<string>();
  return files.map(({ content, folder, name }) => {
    const [, stem = '', extension = ''] = /^(.*?)(\.\w{1,5})?$/s.exec(name) ?? [];
    const place = `${folder}/${stem.replaceAll(NOT_IN_NAMES, '_').slice(0, MAX_NAME_LENGTH).trim()}`;
    let path = place + extension;
    // Windows and macOS take names for the same that differ in capitals alone.
    for (let number = 2; taken.has(path.toLowerCase()); number++) path = `${place} (${number})${extension}`;
    taken.add(path.toLowerCase());
    return { path, content };
  });
}

/** A slash would lead into another folder, and Windows refuses the others. */
const NOT_IN_NAMES = /[/\\<>:"|?*\p{Cc}]/gu;
const MAX_NAME_LENGTH = 80; // in two bytes each it fits wherever files are kept

/** What somebody wrote, for any browser to show and print. */
export function readablePage(title: string, body: Html) {
  const page = html`<!doctype html>
    <html lang="de">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width" />
      <title>${title}</title>
      <style>
        body {
          max-width: 42rem;
          margin: 2rem auto;
          padding: 0 1rem;
          font: 1.1rem/1.6 serif;
        }
        article {
          border-top: 1px solid;
          padding: 1rem 0;
          break-inside: avoid;
        }
        h1 {
          font-size: 1.6rem;
          line-height: 1.3;
        }
        h2 {
          font-size: 1.2rem;
        }
        h3 {
          font-size: 1rem;
        }
        section section {
          margin-left: 1.5rem;
        }
        img {
          max-width: 100%;
        }
        [data-cloze-id] {
          text-decoration: underline;
        }
      </style>
      <h1>${title}</h1>
      ${body}
    </html>`;
  return Buffer.from(page.text);
}
