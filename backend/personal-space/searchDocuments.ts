import type { SearchDocument } from '@veltrana/shared/search/documents';

import type { Database } from '../database';
import { fileTypeOf, readItems } from './items';

/** What a student has collected but for links, whose contents are found themselves. Nothing in the trash is found. */
export function searchDocuments(userId: string, { db }: { db: Database }): SearchDocument[] {
  const texts = new Map(
    db
      .prepare<[string], [id: string, text: string]>(
        `select id, textContent from collectionItem where userId = ? and itemType = 'document'`,
      )
      .raw()
      .all(userId),
  );
  return readItems(db, userId).flatMap((item): SearchDocument[] => {
    const { id, isTrashed, itemType, name } = item;
    const place = item.parentId === null ? {} : { parentId: item.parentId };
    if (isTrashed) return [];
    switch (itemType) {
      case 'folder':
        return [{ searchResultType: 'collection-folder', id, name }];
      case 'document':
        return [{ searchResultType: 'collection-document', id, name, textContent: texts.get(id), ...place }];
      case 'file':
        return [{ searchResultType: 'collection-file', id, name, fileType: fileTypeOf(item), ...place }];
      default:
        return [];
    }
  });
}
