import { createReadStream } from 'node:fs';
import { stat } from 'node:fs/promises';
import { extname, resolve, sep } from 'node:path';
import { Readable } from 'node:stream';

/** For files whose names change with their content: a browser that has one need not ask again. */
export const KEEP_FOR_EVER = 'public, max-age=31536000, immutable';

/** A file of the folder as an answer, or null where there is none. */
export async function serveFile(
  request: Request,
  folder: string,
  path: string,
  cacheControl = 'no-cache', // kept, but asked for again: the next build must show at once
): Promise<Response | null> {
  const file = resolve(folder, `.${sep}${path}`);
  if (!file.startsWith(resolve(folder) + sep)) return null;
  const facts = await stat(file).catch(() => null);
  if (!facts?.isFile()) return null;

  const tag = `"${facts.size.toString(36)}-${facts.mtimeMs.toString(36)}"`;
  const headers = {
    'content-type': CONTENT_TYPES[extname(file).toLowerCase()] ?? 'application/octet-stream',
    'cache-control': cacheControl,
    etag: tag,
  };
  if (request.headers.get('if-none-match') === tag) return new Response(null, { status: 304, headers });

  const range = readRange(request.headers, facts.size, tag);
  if (range === 'outside') {
    return new Response(null, { status: 416, headers: { 'content-range': `bytes */${facts.size}` } });
  }
  const { start, end } = range ?? { start: 0, end: facts.size - 1 };
  const body = request.method === 'HEAD' ? null : Readable.toWeb(createReadStream(file, range));
  return new Response(body as BodyInit | null, {
    status: range ? 206 : 200,
    headers: {
      ...headers,
      'accept-ranges': 'bytes', // else nobody can move within a video
      'content-length': String(end - start + 1),
      ...(range && { 'content-range': `bytes ${start}-${end}/${facts.size}` }),
    },
  });
}

/** The part of a file that a request asks for, both ends included. Several parts at once are answered by the whole. */
function readRange(headers: Headers, size: number, tag: string) {
  const [, first, last] = /^bytes=(\d*)-(\d*)$/.exec(headers.get('range') ?? '') ?? [];
  const isOfOtherVersion = headers.has('if-range') && headers.get('if-range') !== tag;
  if ((!first && !last) || isOfOtherVersion) return undefined;

  const start = first ? Number(first) : Math.max(size - Number(last), 0);
  const end = first && last ? Math.min(Number(last), size - 1) : size - 1;
  return start <= end ? { start, end } : 'outside';
}

const CONTENT_TYPES: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.gif': 'image/gif',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpeg': 'image/jpeg',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.map': 'application/json',
  '.mjs': 'text/javascript; charset=utf-8',
  '.mp4': 'video/mp4',
  '.pdf': 'application/pdf',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.txt': 'text/plain; charset=utf-8',
  '.wasm': 'application/wasm',
  '.webm': 'video/webm',
  '.webmanifest': 'application/manifest+json',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
  '.yml': 'text/yaml; charset=utf-8',
  '.zip': 'application/zip',
};
