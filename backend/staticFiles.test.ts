/*
 * Checks how a file is served in parts, as players ask for a film. The file holds ten bytes, each
 * the digit of its own position, so the text of an answer shows which bytes came.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { afterAll, expect, test } from 'vitest';

import { serveFile } from './staticFiles';

const folder = mkdtempSync(join(tmpdir(), 'veltrana-files-'));
writeFileSync(join(folder, 'film.mp4'), '0123456789');
afterAll(() => rmSync(folder, { recursive: true }));

const ask = async (headers: Record<string, string>) =>
  (await serveFile(new Request('http://localhost/film.mp4', { headers }), folder, '/film.mp4'))!;

// Both ends count: 2-4 is three bytes. An end past the file is cut to 9, a start at 10 has nothing
// left and gives 416, and two ranges at once bring the whole file with 200.
test.each([
  ['bytes=2-4', 206, '234', 'bytes 2-4/10'],
  ['bytes=7-', 206, '789', 'bytes 7-9/10'],
  ['bytes=-2', 206, '89', 'bytes 8-9/10'],
  ['bytes=8-99', 206, '89', 'bytes 8-9/10'],
  ['bytes=10-', 416, '', 'bytes */10'],
  ['bytes=-0', 416, '', 'bytes */10'],
  ['bytes=0-1,4-5', 200, '0123456789', null],
])('of a film asked for by %s comes the part', async (range, status, text, contentRange) => {
  const answer = await ask({ range });
  expect([answer.status, await answer.text()]).toEqual([status, text]);
  expect(answer.headers.get('content-range')).toBe(contentRange);
  if (status !== 416) expect(answer.headers.get('content-length')).toBe(String(text.length));
});

test('a part of an older version is no part of this one', async () => {
  const etag = (await ask({})).headers.get('etag')!;
  expect((await ask({ range: 'bytes=2-4', 'if-range': etag })).status).toBe(206);
  // With another tag the range is ignored and the whole file comes, so parts of two versions are
  // never joined.
  expect((await ask({ range: 'bytes=2-4', 'if-range': '"older"' })).status).toBe(200);
});
