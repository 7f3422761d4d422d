import { hoursAgo } from '../ago';
import { mainCategories } from '../caisy/subjects';
import type { Database } from '../database';
import { QUESTION, storyId } from '../story';
import { addQuestion } from './questions';

export function fillForum(db: Database, userId: string) {
  const legalField = mainCategories.find(({ mainCategory }) => mainCategory === QUESTION.mainCategory)!;
  addQuestion(db, {
    id: storyId(userId, QUESTION.key),
    userId,
    title: QUESTION.title,
    legalFieldId: legalField.id,
    createdAt: hoursAgo(QUESTION.hoursAgo).toISOString(),
  });
  return 1;
}
