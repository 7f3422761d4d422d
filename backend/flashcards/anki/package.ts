import type { AnkiImportErrorCode } from '@veltrana/shared/flashcards/ankiImport';
import { z } from 'zod';

import { type ReadZipped, unzip } from './unzip';

/** Why nothing of a package is taken over. */
export class ImportRefusal extends Error {
  constructor(readonly code: AnkiImportErrorCode) {
    super(code);
  }
}

export type AnkiPackage = {
  collection: Buffer; // an SQLite file
  /** The media by their names. */
  media: ReadonlyMap<string, ReadZipped>;
};

/** Opens what Anki exports: a zip with the collection, the media under numbers, and a list of their names. */
export function openPackage(archive: Buffer): AnkiPackage {
  try {
    return readPackage(unzip(archive));
  } catch (error) {
    throw error instanceof ImportRefusal ? error : new ImportRefusal('invalidFile');
  }
}

function readPackage(files: ReadonlyMap<string, ReadZipped>): AnkiPackage {
  const file = files.get('collection.anki21') ?? files.get('collection.anki2');
  // Beside a collection in the new form lies one in the old that only says to update Anki.
  if (files.has('collection.anki21b') && !files.has('collection.anki21')) {
    throw new ImportRefusal('unsupportedModernFormat');
  }
  if (!file) throw new ImportRefusal('invalidFile');
  const collection = file(MAX_COLLECTION_BYTES);
  const list = files.get('media')?.(MAX_LIST_BYTES) ?? '{}';
  if (!collection) throw new ImportRefusal('importTooComplex');

  const names = z.record(z.string(), z.string()).parse(JSON.parse(list.toString()));
  const media = Object.entries(names).flatMap(([number, name]) => {
    const read = files.get(number);
    return read ? [[name.normalize(), read] as const] : [];
  });
  return { collection, media: new Map(media) };
}

const MAX_COLLECTION_BYTES = 128 * 1024 * 1024;
const MAX_LIST_BYTES = 4 * 1024 * 1024;
