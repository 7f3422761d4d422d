import { hoursAgo, timeOnDay } from '../ago';
import { articles, cases } from '../caisy/library';
import { methodSchoolItems, recentRulings } from '../caisy/rulings';
import type { Database } from '../database';
import { LEARNING_DAYS, QUESTION, storyId } from '../story';
import { addView, type ViewedItem } from './views';

/** Three contents an evening, on the last eight days of learning, and the user's own question when they asked it. */
export function fillViews(db: Database, userId: string) {
  const contents = [
    ...itemsOf('case', cases),
    ...itemsOf('article', articles),
    ...itemsOf('methodSchool', methodSchoolItems),
    ...itemsOf('recentRulingCase', recentRulings),
  ];
  const evenings = LEARNING_DAYS.filter(({ daysAgo }) => daysAgo > 0)
    .slice(0, 8)
    .flatMap(({ daysAgo }) => [60, 35, 0].map((minute) => timeOnDay(daysAgo, 20, minute)));
  evenings.forEach((viewedAt, index) => addView(db, userId, contents[index % contents.length]!, viewedAt));

  const question: ViewedItem = { itemId: storyId(userId, QUESTION.key), itemType: 'forumQuestion' };
  addView(db, userId, question, hoursAgo(QUESTION.hoursAgo));
  return evenings.length + 1;
}

function itemsOf(itemType: ViewedItem['itemType'], items: readonly { id: string }[]): ViewedItem[] {
  return items.map(({ id }) => ({ itemId: id, itemType }));
}
