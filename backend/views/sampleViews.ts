/*
 * Gives a sample user a history of views on evenings when they studied, and one view for each
 * forum question they asked. The learning days come from the sample minutes and the questions from
 * the database, so the questions must be stored before this runs.
 */
import { articles, cases } from '../caisy/library';
import { methodSchoolItems, recentRulings } from '../caisy/rulings';
import type { Database } from '../database';
import { sampleMinutes } from '../user-activity/sampleMinutes';
import { addView, type ViewedItem } from './views';

/** Three contents an evening, on the last eight days of learning, and the user's own question when they asked it. */
export function fillViews(db: Database, userId: string) {
  // Type after type: all cases come before the first article.
  const contents = [
    ...itemsOf('case', cases),
    ...itemsOf('article', articles),
    ...itemsOf('methodSchool', methodSchoolItems),
    ...itemsOf('recentRulingCase', recentRulings),
  ];
  // Starts at yesterday and ends at day 13, within the 14 days the history shows.
  const learningDays = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13].filter((day) => sampleMinutes(day) > 0);
  const evenings = learningDays
    .slice(0, 8)
    .flatMap((day) => [60, 35, 0].map((minute) => eveningOf(day, minute)));
  evenings.forEach((viewedAt, index) => addView(db, userId, contents[index % contents.length]!, viewedAt));

  const questions = db
    .prepare<[string], { id: string; createdAt: string }>(
      'select id, createdAt from forumQuestion where userId = ?',
    )
    .all(userId);
  // Viewed at the very moment it was asked.
  for (const { id, createdAt } of questions) {
    addView(db, userId, { itemId: id, itemType: 'forumQuestion' }, new Date(createdAt));
  }
  return evenings.length + questions.length;
}

function eveningOf(daysAgo: number, minute: number) {
  const time = new Date();
  time.setDate(time.getDate() - daysAgo);
  // Minute 60 rolls over to 21:00, so an evening has views at 21:00, 20:35 and 20:00 local time.
  time.setHours(20, minute, 0, 0);
  return time;
}

function itemsOf(itemType: ViewedItem['itemType'], items: readonly { id: string }[]): ViewedItem[] {
  return items.map(({ id }) => ({ itemId: id, itemType }));
}
