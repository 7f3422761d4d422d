/*
 * Turns the questions that one reader may search into search documents, newest first. Visibility
 * is decided in SQL by IS_VISIBLE, with isStaff forced to false so that staff get no more than
 * other members of their university. The ids stored with a question are then resolved to names
 * from the subject lists.
 */
import type { ForumQuestionDocument } from '@veltrana/shared/search/documents';

import { legalAreas, mainCategories, topics } from '../caisy/subjects';
import type { Database } from '../database';
import { readableText } from '../readableText';
import { IS_VISIBLE, type QuestionRow, sqlViewer } from './questions';
import { viewerOf } from './viewer';

/**
 * The three lists are built once, when the module loads, and shared by all calls.
 */
const LEGAL_FIELDS = mainCategories.map(({ id, mainCategory }) => ({ id, name: mainCategory }));
const SUBFIELDS = legalAreas.map(({ id, legalAreaName }) => ({ id, name: legalAreaName }));
const TOPICS = topics.map(({ id, topicName }) => ({ id, name: topicName }));

/** The questions in the forums that are open to this reader. Staff look into the others, but don't search them. */
export function searchDocuments(userId: string, { db }: { db: Database }): ForumQuestionDocument[] {
  return db
    .prepare<[object], QuestionRow>(`select * from forumQuestion where ${IS_VISIBLE} order by createdAt desc`)
    .all(sqlViewer({ ...viewerOf(db, userId), isStaff: false }))
    .map((question) => ({
      searchResultType: 'forum-question',
      id: question.id,
      title: question.title,
      text: readableText(question.text),
      userId: question.userId,
      ...(question.audience === 'university' && { audience: question.audience }),
      ...(question.university !== null && { university: question.university }),
      legalFields: LEGAL_FIELDS.filter(({ id }) => id === question.legalFieldId),
      subfields: named(SUBFIELDS, question.subfieldsIds),
      topics: named(TOPICS, question.topicsIds),
    }));
}

function named<Category extends { id: string }>(categories: readonly Category[], idsJson: string) {
  const ids = JSON.parse(idsJson) as string[];
  // Filters the catalogue and not the ids, so names come in catalogue order and an id without an
  // entry drops out.
  return categories.filter(({ id }) => ids.includes(id));
}
