import { idSchema } from '@veltrana/shared/common.validation';
import { z } from 'zod';

import type { Backend, UploadRoute } from '../area';
import type { ZipEntry } from '../data-export/zip';
import type { Database } from '../database';
import type { StoredFile } from '../uploads/storage';
import { completeFirstStep } from '../users/firstSteps';
import { displayNameOf, readItems } from './items';
import { addItem, refuseLostFolders } from './itemWrites';

const MEGABYTE = 1024 * 1024;

/** Without a folder a file goes to the top level. */
const uploadInputSchema = z.object({ collectionId: idSchema.nullish() }).nullable();

export const imageUploader = {
  accepts: {
    'application/pdf': 16 * MEGABYTE,
    'image/gif': 8 * MEGABYTE,
    'image/jpeg': 8 * MEGABYTE,
    'image/png': 8 * MEGABYTE,
    'image/webp': 8 * MEGABYTE,
  },
  maxFiles: 20,
  async place(file, backend) {
    try {
      if (hasItem(backend.db, file.key)) return { result: 'success' };
      const parentId = uploadInputSchema.parse(JSON.parse(file.input))?.collectionId ?? null;
      refuseLostFolders(backend.db, file.userId, [parentId]);
      addFile(backend, file, { parentId });
      completeFirstStep(backend, file.userId, 'add-first-own-material');
      if (parentId) completeFirstStep(backend, file.userId, 'fill-first-collection');
      return { result: 'success' };
    } catch {
      // The folder went while the file was on its way, which the page tells for each file.
      await backend.storage.remove(file.key);
      return { result: 'error' };
    }
  },
} satisfies UploadRoute;

function hasItem(db: Database, fileKey: string) {
  return db.prepare('select 1 from collectionItem where fileKey = ?').get(fileKey) !== undefined;
}

type Place = { id?: string; parentId: string | null };

export function addFile(
  { db }: Pick<Backend, 'db'>,
  { key, name, type, userId }: Pick<StoredFile, 'key' | 'name' | 'type' | 'userId'>,
  place: Place,
  createdAt?: Date,
) {
  const item = { itemType: 'file', name: withoutExtension(name), fileKey: key, mimeType: type } as const;
  return addItem(db, userId, { ...item, ...place }, createdAt);
}

/** The page shows the extension that belongs to the file's kind. */
function withoutExtension(fileName: string) {
  const name = fileName.normalize().trim();
  return name.replace(/(?<=.)\.(?:gif|jpe?g|pdf|png|webp)$/i, '');
}

/** Files as they came and documents as plain text, the newest first; also what lies in the trash. */
export async function exportFiles(userId: string, { db, storage }: Backend): Promise<ZipEntry[]> {
  const items = readItems(db, userId).toSorted((a, b) => b.createdAt.localeCompare(a.createdAt));
  const files = items.flatMap((item) => (item.fileKey ? [{ ...item, fileKey: item.fileKey }] : []));
  const documents = items.filter(({ itemType }) => itemType === 'document');
  const readText = db
    .prepare<[string], string>('select textContent from collectionItem where id = ?')
    .pluck();

  // Numbered, as two may have one name.
  return [
    ...(await Promise.all(
      files.map(async (item, index) => ({
        path: `Dateien/${index + 1} ${displayNameOf(item)}`,
        content: await storage.read(item.fileKey),
      })),
    )),
    ...documents.map(({ id, name }, index) => ({
      path: `Dokumente/${index + 1} ${name}.txt`,
      content: Buffer.from(readText.get(id) ?? ''),
    })),
  ];
}
