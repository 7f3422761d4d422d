import { createHmac, randomUUID, timingSafeEqual } from 'node:crypto';
import { createWriteStream, mkdirSync, writeFileSync } from 'node:fs';
import { open, readFile, rename, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import type { ReadableStream } from 'node:stream/web';

import { DESKTOP_APP_VERSION_HEADER } from '@veltrana/shared/desktop-app';

import { type Database, insert } from '../database';
import type { Addresses } from '../settings';

/** A file that a user gave the platform, or that it made for them. */
export type StoredFile = {
  key: string;
  userId: string;
  /** The upload route it came by, or what it was made for. */
  purpose: string;
  name: string;
  type: string;
  size: number;
  input: string; // JSON that came with the upload
  createdAt: string;
  isComplete: 0 | 1;
};

export type NewFile = Pick<StoredFile, 'userId' | 'purpose' | 'name' | 'type' | 'size'> & { input?: unknown };

export type Storage = ReturnType<typeof createStorage>;

export const fileTables = [
  `create table file (
    key text primary key,
    userId text not null references user (id) on delete cascade,
    purpose text not null,
    name text not null,
    type text not null,
    size integer not null,
    input text not null,
    createdAt text not null,
    isComplete integer not null default 0
  )`,
];

const HOUR_MS = 3_600_000;

type Options = { addresses: Addresses; db: Database; folder: string; secret: string };

/** Files on disk, reached by signed addresses that need no cookie and end by themselves. */
export function createStorage({ addresses, db, folder, secret }: Options) {
  mkdirSync(folder, { recursive: true });
  const pathOf = (key: string) => join(folder, key);
  const sign = (action: 'GET' | 'PUT', key: string, expires: string) =>
    createHmac('sha256', secret).update(`${action} ${key} ${expires}`).digest('base64url');

  function address(origin: string, action: 'GET' | 'PUT', key: string, until: number) {
    const expires = String(until);
    const query = new URLSearchParams({ expires, signature: sign(action, key, expires) });
    return `${origin}/files/${key}?${query}`;
  }
  /** The desktop program loads pictures and downloads over https only. */
  const originFor = ({ headers }: Request) =>
    headers.has(DESKTOP_APP_VERSION_HEADER) ? addresses.secureUrl : addresses.backendUrl;

  const storage = {
    find(key: string) {
      return db.prepare<[string], StoredFile>('select * from file where key = ?').get(key);
    },

    ownedBy(userId: string, purpose: string) {
      return db
        .prepare<[string, string], StoredFile>(
          'select * from file where userId = ? and purpose = ? and isComplete order by createdAt',
        )
        .all(userId, purpose);
    },

    /** Notes a file that is about to come. */
    expect({ input = null, ...file }: NewFile) {
      const key = randomUUID();
      const createdAt = new Date().toISOString();
      insert(db, 'into file', { ...file, key, input: JSON.stringify(input), createdAt });
      return key;
    },

    uploadAddress: (request: Request, key: string) =>
      address(originFor(request), 'PUT', key, Date.now() + HOUR_MS),
    downloadAddress: (request: Request, key: string, until: number) =>
      address(originFor(request), 'GET', key, until),
    /** For texts that keep it. */
    lastingAddress: (origin: string, key: string) => address(origin, 'GET', key, Infinity),
    /** For a browser, whichever program the mail was asked for in. */
    mailedAddress: (key: string, until: number) => address(addresses.backendUrl, 'GET', key, until),

    /** The file that a signed address stands for. */
    open(request: Request) {
      const { pathname, searchParams } = new URL(request.url);
      const key = pathname.slice('/files/'.length);
      const expires = searchParams.get('expires') ?? '';
      const action = request.method === 'PUT' ? 'PUT' : 'GET';
      const given = Buffer.from(searchParams.get('signature') ?? '');
      const expected = Buffer.from(sign(action, key, expires));
      const isValid =
        given.length === expected.length && timingSafeEqual(given, expected) && Number(expires) > Date.now();
      return isValid ? storage.find(key) : undefined;
    },

    /** Takes exactly the announced bytes of the announced kind; of anything else nothing stays. */
    async receive({ key, size, type }: StoredFile, body: ReadableStream): Promise<boolean> {
      // A file that was cut off may come again before its first connection has ended here.
      const arriving = `${pathOf(key)}.${randomUUID()}`;
      let received = 0;
      try {
        await pipeline(
          Readable.fromWeb(body),
          async function* (chunks: AsyncIterable<Buffer>) {
            for await (const chunk of chunks) {
              received += chunk.length;
              if (received > size) throw new Error('More than announced');
              yield chunk;
            }
          },
          createWriteStream(arriving),
        );
      } catch {
        received = -1;
      }
      if (received === size && (await hasKind(arriving, type))) {
        await rename(arriving, pathOf(key));
        db.prepare('update file set isComplete = 1 where key = ?').run(key);
        return true;
      }
      await rm(arriving, { force: true });
      return false;
    },

    /** Keeps a file that the platform made itself. At once, so that sample data can bring files. */
    keep(file: Omit<NewFile, 'size'>, content: Buffer) {
      const key = storage.expect({ ...file, size: content.length });
      writeFileSync(pathOf(key), content);
      db.prepare('update file set isComplete = 1 where key = ?').run(key);
      return key;
    },

    read: (key: string) => readFile(pathOf(key)),

    async remove(key: string) {
      db.prepare('delete from file where key = ?').run(key);
      await rm(pathOf(key), { force: true });
    },
  };
  return storage;
}

const SIGNATURES: Record<string, RegExp> = {
  'application/pdf': /^%PDF-/,
  'image/gif': /^GIF8/,
  'image/jpeg': /^\xff\xd8\xff/,
  'image/png': /^\x89PNG/,
  'image/webp': /^RIFF....WEBP/s,
};

/** Whether a file's first bytes are those of its kind. */
export function beginsLike(content: Buffer, type: string) {
  return SIGNATURES[type]?.test(content.toString('latin1', 0, 12)) ?? false;
}

async function hasKind(path: string, type: string) {
  const file = await open(path);
  try {
    const { buffer, bytesRead } = await file.read(Buffer.alloc(12), 0, 12, 0);
    return beginsLike(buffer.subarray(0, bytesRead), type);
  } finally {
    await file.close();
  }
}
