import type { FlashcardDocument } from '@veltrana/shared/search/documents';

import type { Database } from '../database';
import { readableText } from './cardWrites';
import { tagsFrom } from './tags';

/** The student's cards; those in the trash are not found. */
export function searchDocuments(userId: string, { db }: { db: Database }): FlashcardDocument[] {
  return db
    .prepare<[string], { id: string; content: string; tagIds: string }>(
      'select id, content, tagIds from flashcard where userId = ? and deletedAt is null order by createdAt desc',
    )
    .all(userId)
    .map(({ id, content, tagIds }) => {
      const { type: _type, ...texts } = JSON.parse(content) as { type: string };
      return {
        searchResultType: 'flashcard',
        id,
        content: readableText(texts).replaceAll(/\s+/g, ' ').trim(),
        tags: tagsFrom(tagIds).map((tag) => ({ id: tag.id, tagName: tag.name })),
      };
    });
}
