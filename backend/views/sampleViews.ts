import { articles, cases } from '../caisy/library';
import { methodSchoolItems, recentRulings } from '../caisy/rulings';
import type { Database } from '../database';
import { addView, type ViewedItem } from './views';

const HOUR_MS = 3_600_000;

/** Two weeks of reading in the evenings, and just now the answers to a question of one's own. */
export function fillViews(db: Database, userId: string) {
  const contents = [
    ...itemsOf('case', cases),
    ...itemsOf('article', articles),
    ...itemsOf('methodSchool', methodSchoolItems),
    ...itemsOf('recentRulingCase', recentRulings),
  ];
  const evening = new Date().setHours(21, 0, 0, 0);
  const evenings = Array.from({ length: 24 }, (_, index) => {
    const hoursAgo = 24 * Math.ceil((index + 1) / 2) + ((index * 37) % 100) / 60;
    return { item: contents[index % contents.length]!, viewedAt: new Date(evening - hoursAgo * HOUR_MS) };
  });

  const questions = db
    .prepare<[string], { id: string }>('select id from forumQuestion where userId = ?')
    .all(userId);
  const justNow = itemsOf('forumQuestion', questions).map((item) => ({ item, viewedAt: new Date() }));

  const views = [...evenings, ...justNow];
  for (const { item, viewedAt } of views) addView(db, userId, item, viewedAt);
  return views.length;
}

function itemsOf(itemType: ViewedItem['itemType'], items: readonly { id: string }[]): ViewedItem[] {
  return items.map(({ id }) => ({ itemId: id, itemType }));
}
