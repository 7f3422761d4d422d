import { randomUUID } from 'node:crypto';

import { idSchema } from '@veltrana/shared/common.validation';
import {
  type AnkiImportErrorCode,
  type AnkiImportHistoryEntry,
  type AnkiImportReport,
  MAX_ANKI_PACKAGE_BYTES,
} from '@veltrana/shared/flashcards/ankiImport';
import { logIdOf, REQUEST_ID_HEADER } from '@veltrana/shared/observability';
import { z } from 'zod';

import type { Backend, Route } from '../area';
import { readSession } from '../authentication/session';
import { type Database, insert } from '../database';
import { userProcedure } from '../trpc';
import { findWriteAnswer, keepWriteAnswer } from '../writeAnswers';
import { importPackage } from './anki/importPackage';
import { ImportRefusal } from './anki/package';

/** Packages from Anki that somebody has brought in, with what became of them. */
export const importTables = [
  `create table flashcardImport (
    position integer primary key,
    id text not null unique,
    userId text not null references user (id) on delete cascade,
    fileName text,
    createdAt text not null,
    report text not null -- JSON
  )`,
  'create index flashcardImportOfUser on flashcardImport (userId, position)',
];

type ImportRow = { position: number; id: string; fileName: string | null; createdAt: string; report: string };

export const importProcedures = {
  /** Newest first. */
  list: userProcedure
    .input(z.object({ cursor: z.number().int().nullish(), limit: z.number().int().min(1).max(100) }))
    .query(({ ctx: { db, user }, input: { cursor, limit } }) => {
      const rows = db
        .prepare<[string, number, number], ImportRow>(
          'select * from flashcardImport where userId = ? and position < ? order by position desc limit ?',
        )
        .all(user.id, cursor ?? Number.MAX_SAFE_INTEGER, limit + 1);
      const shown = rows.slice(0, limit);
      return {
        items: shown.map(toEntry),
        nextCursor: rows.length > limit ? shown.at(-1)!.position : null,
      };
    }),

  getById: userProcedure.input(z.object({ id: idSchema })).query(({ ctx: { db, user }, input }) => {
    const row = db
      .prepare<[string, string], ImportRow>('select * from flashcardImport where id = ? and userId = ?')
      .get(input.id, user.id);
    return row ? { ...toEntry(row), report: readReport(row) } : null;
  }),
};

function toEntry(row: ImportRow): AnkiImportHistoryEntry {
  const { createdSetsCount, importedClozeCount, importedStandardCount, skippedNotes } = readReport(row);
  return {
    id: row.id,
    fileName: row.fileName,
    createdAt: new Date(row.createdAt),
    createdSetsCount,
    importedClozeCount,
    importedStandardCount,
    skippedNotesCount: skippedNotes.length,
  };
}

const readReport = ({ report }: ImportRow) => JSON.parse(report) as AnkiImportReport;

export function noteImport(
  db: Database,
  userId: string,
  {
    createdAt = new Date(),
    fileName,
    report,
  }: { createdAt?: Date; fileName: string; report: AnkiImportReport },
) {
  insert(db, 'into flashcardImport', {
    id: randomUUID(),
    userId,
    fileName,
    createdAt: createdAt.toISOString(),
    report: JSON.stringify(report),
  });
}

// ————— Bringing one in —————

const MAX_IMPORTS_AT_ONCE = 3;
/** Whose packages are on their way. */
const importing = new Set<string>();

export const importAnki: Route = async (request, backend) => {
  const user = (await readSession(request, backend))?.user;
  if (!user) return Response.json({ error: 'Not signed in' }, { status: 401 });
  const { db } = backend;
  const requestId = logIdOf(request.headers.get(REQUEST_ID_HEADER), 'reqId') ?? randomUUID();
  const write = { userId: user.id, requestId };
  const earlier = findWriteAnswer(db, write);
  if (earlier) return Response.json(JSON.parse(earlier));
  if (importing.has(user.id)) return refuse('importInProgress');
  if (importing.size >= MAX_IMPORTS_AT_ONCE) return refuse('importBusy');
  importing.add(user.id);
  try {
    const report = await importFile(request, backend, user.id);
    keepWriteAnswer(db, write, JSON.stringify(report));
    return Response.json(report);
  } catch (error) {
    if (error instanceof ImportRefusal) return refuse(error.code);
    throw error;
  } finally {
    importing.delete(user.id);
  }
};

async function importFile(request: Request, backend: Backend, userId: string) {
  const file = await readFile(request);
  const report = await importPackage(backend, userId, Buffer.from(await file.arrayBuffer()));
  noteImport(backend.db, userId, { fileName: file.name, report });
  return report;
}

async function readFile(request: Request) {
  const headers = { 'content-type': request.headers.get('content-type') ?? '' };
  const body = new Response(await readBody(request), { headers });
  const form = await body.formData().catch(() => null);
  const file = form?.get('file');
  if (!(file instanceof File)) throw new ImportRefusal('invalidFile');
  if (file.size > MAX_ANKI_PACKAGE_BYTES) throw new ImportRefusal('fileTooLarge');
  return file;
}

const FORM_BYTES = 64 * 1024; // what stands around the file

/** Never keeps more than a package may have, whatever comes. */
async function readBody({ body }: Request) {
  const pieces: Uint8Array[] = [];
  let size = 0;
  for await (const piece of body ?? []) {
    size += piece.length;
    if (size > MAX_ANKI_PACKAGE_BYTES + FORM_BYTES) throw new ImportRefusal('fileTooLarge');
    pieces.push(piece);
  }
  return Buffer.concat(pieces);
}

function refuse(errorCode: AnkiImportErrorCode) {
  return Response.json({ errorCode }, { status: STATUSES[errorCode] ?? 400 });
}

const STATUSES: Partial<Record<AnkiImportErrorCode, number>> = {
  fileTooLarge: 413,
  importBusy: 429,
  importInProgress: 409,
};
