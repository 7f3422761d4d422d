import type { FlashcardDocument } from '@veltrana/shared/search/documents';

import type { Database } from '../database';
import { readableText } from '../readableText';
import { tagsFrom } from './tags';

type CardRow = { id: string; content: string; tagIds: string };

/** The student's cards; those in the trash are not found. A text is found once, not for each of its gaps. */
export function searchDocuments(userId: string, { db }: { db: Database }) {
  return db
    .prepare<[string], CardRow>(
      `select id, content, tagIds, min(clozeIndex) from flashcard where userId = ? and deletedAt is null
       group by coalesce(clozeTextId, id) order by createdAt desc`,
    )
    .all(userId)
    .map(documentOf);
}

/** By all that they are made of: the search asks for them after every change of anything. */
const documents = new Map<string, FlashcardDocument>();
const MAX_DOCUMENTS = 50_000;

function documentOf(row: CardRow) {
  const key = Object.values(row).join(' ');
  const known = documents.get(key);
  if (known) return known;
  if (documents.size >= MAX_DOCUMENTS) documents.clear();
  const document = makeDocument(row);
  documents.set(key, document);
  return document;
}

function makeDocument({ id, content, tagIds }: CardRow): FlashcardDocument {
  const { type: _type, ...texts } = JSON.parse(content) as { type: string };
  return {
    searchResultType: 'flashcard',
    id,
    content: readableText(texts),
    tags: tagsFrom(tagIds).map((tag) => ({ id: tag.id, tagName: tag.name })),
  };
}
