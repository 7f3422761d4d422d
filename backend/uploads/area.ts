import type { ReadableStream } from 'node:stream/web';

import { z } from 'zod';

import type { Area, Backend, UploadRoute } from '../area';
import { readSession } from '../authentication/session';
import { html, pageResponse } from '../html';
import { fileTables } from './storage';

const announcement = z.object({
  files: z.array(
    z.object({
      name: z
        .string()
        .max(255)
        .regex(/^[^/\\]+$/),
      size: z.number().int().min(1),
      type: z.string(),
    }),
  ),
  input: z.json().optional(),
});

/**
 * How the page uploads:
 *
 * 1. `GET /api/uploadthing` answers `{ [route]: { accepts, maxFiles } }`, the rules to check before sending.
 * 2. `POST /api/uploadthing?route=…` with `{ files: [{ name, size, type }], input }` announces the files and
 *    answers `[{ key, url }]` in their order, or `{ code, message }`: `FORBIDDEN` without a session,
 *    `BAD_REQUEST` with "Invalid config: " and `FileSizeMismatch`, `FileCountMismatch` or `InvalidFileType`.
 * 3. `PUT url` takes one file as it is and answers `{ key, serverData }`. The address lies outside the
 *    backend's own routes, needs no cookie, and works for an hour. What is sent there again is stored once.
 */
export const uploads = {
  tables: fileTables,
  routes: {
    'GET /api/uploadthing': (_request, backend) =>
      Response.json(
        Object.fromEntries(
          Array.from(uploadRoutes(backend), ([name, { accepts, maxFiles }]) => [name, { accepts, maxFiles }]),
        ),
      ),

    'POST /api/uploadthing': async (request, backend) => {
      const user = (await readSession(request, backend))?.user;
      if (!user) return refuse(403, 'FORBIDDEN', 'Not signed in');
      const purpose = new URL(request.url).searchParams.get('route') ?? '';
      const route = uploadRoutes(backend).get(purpose);
      if (!route) return refuse(404, 'NOT_FOUND', 'No such upload route');

      const { files, input } = announcement.parse(await request.json());
      const rule = brokenRule(route, files);
      if (rule) return refuse(400, 'BAD_REQUEST', `Invalid config: ${rule}`);
      return Response.json(
        files.map((file) => {
          const key = backend.storage.expect({ ...file, input, purpose, userId: user.id });
          return { key, url: backend.storage.uploadAddress(request, key) };
        }),
      );
    },

    'PUT /files/*': async (request, backend) => {
      const file = backend.storage.open(request);
      if (!file || !request.body) return refuse(403, 'FORBIDDEN', 'This address has ended');
      const isStored =
        file.isComplete === 1 || (await backend.storage.receive(file, request.body as ReadableStream));
      const place = uploadRoutes(backend).get(file.purpose)?.place;
      return Response.json({
        key: file.key,
        serverData: isStored ? await place?.(file, backend, request) : { result: 'error' },
      });
    },

    'GET /files/*': async (request, { addresses, storage }) => {
      const file = storage.open(request);
      if (!file?.isComplete) {
        const isPage = request.headers.get('accept')?.includes('text/html'); // somebody follows a link from an e-mail
        return isPage ? expiredPage(addresses.pageUrl) : refuse(404, 'NOT_FOUND', 'No such file');
      }
      return new Response(await storage.read(file.key), {
        headers: {
          'cache-control': 'private, max-age=86400',
          'content-disposition': `inline; filename*=UTF-8''${encodeURIComponent(file.name)}`,
          'content-type': file.type,
          'x-content-type-options': 'nosniff',
        },
      });
    },
  },
} satisfies Area;

function uploadRoutes({ areas }: Backend) {
  return new Map(Object.values(areas).flatMap((area) => Object.entries(area.uploads ?? {})));
}

function brokenRule({ accepts, maxFiles }: UploadRoute, files: { size: number; type: string }[]) {
  if (files.length === 0 || files.length > maxFiles) return 'FileCountMismatch';
  if (files.some(({ type }) => !Object.hasOwn(accepts, type))) return 'InvalidFileType';
  if (files.some(({ size, type }) => size > (accepts[type] ?? 0))) return 'FileSizeMismatch';
}

function expiredPage(pageUrl: string) {
  const body = html`<p>Einen neuen bekommst du in Veltrana.</p>
    <p><a href="${pageUrl}">Weiter zu Veltrana</a></p>`;
  return pageResponse('Der Link ist abgelaufen', body, { status: 404 });
}

function refuse(status: number, code: string, message: string) {
  return Response.json({ code, message }, { status });
}
