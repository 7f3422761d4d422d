import { idSchema } from '@veltrana/shared/common.validation';
import { z } from 'zod';

import type { Backend, UploadRoute } from '../area';
import { countForBadge } from '../badges/earning';
import type { ExportedFile } from '../data-export/exportedFile';
import type { Database } from '../database';
import type { StoredFile } from '../uploads/storage';
import { completeFirstStep } from '../users/firstSteps';
import { displayNameOf, readItems, readText, withoutExtension } from './items';
import { addItem, refuseLostFolders } from './itemWrites';
import { isPrintable } from './pdf';
import { printDocument } from './printDocument';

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
      countForBadge('uploads', backend, file.userId);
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

/** Files as they came and documents to read and print; also what lies in the trash. */
export async function exportFiles(userId: string, { db, storage }: Backend): Promise<ExportedFile[]> {
  const items = readItems(db, userId);
  const files = items.flatMap((item) => (item.fileKey ? [{ ...item, fileKey: item.fileKey }] : []));
  const documents = items.filter(({ itemType }) => itemType === 'document');

  return [
    ...(await Promise.all(
      files.map(async (item) => ({
        folder: 'Dateien',
        name: displayNameOf(item),
        content: await storage.read(item.fileKey),
      })),
    )),
    ...documents.flatMap(({ id, name }) => {
      const { jsonContent, textContent } = readText(db, id);
      const folder = 'Dokumente';
      const pdf = { folder, name: `${name}.pdf`, content: printDocument(name, jsonContent) };
      // The typeface lacks other alphabets, and nothing that was written may be missing.
      return isPrintable(name + textContent)
        ? [pdf]
        : [pdf, { folder, name: `${name}.txt`, content: Buffer.from(textContent) }];
    }),
  ];
}
