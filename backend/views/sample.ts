/*
 * Fills a sample account with a believable past of views and read articles. The times come from
 * the shared story, counted back from today, and everything is written through the same functions
 * the procedures use.
 */
import type { ContentItemViewInput } from '@veltrana/shared/library/kinds';

import { daysAgo, hoursAgo, timeOnDay } from '../ago';
import { contentId } from '../caisy/contentId';
import { articles, cases } from '../caisy/library';
import { rulingsOf } from '../caisy/rulings';
import type { Database } from '../database';
import { LEARNING_DAYS, QUESTION, READ_ARTICLES, storyId } from '../story';
import { markArticle } from './readArticles';
import { addView } from './views';

/** Three contents an evening, on the last eight days of learning, and the user's own question when they asked it. */
export function fillViews(db: Database, userId: string) {
  // Taken in turn by index: first case, first article, first ruling, first method item, then the
  // second of each. A list that runs out is skipped, and the number of cases limits how far the
  // others are used.
  const kinds = [
    itemsOf('case', cases),
    itemsOf('article', articles),
    itemsOf('recentRulingCase', rulingsOf('recentRuling')),
    itemsOf('methodSchool', rulingsOf('methodSchool')),
  ];
  // A bit of everything: nobody reads all cases first.
  const contents = cases.flatMap((_case, index) => kinds.flatMap((items) => items[index] ?? []));
  // Today is left out, since its evening may still lie ahead. Eight days with three times each
  // give up to 24 views.
  const evenings = LEARNING_DAYS.filter(({ daysAgo }) => daysAgo > 0)
    .slice(0, 8)
    .flatMap(({ daysAgo }) => [60, 35, 0].map((minute) => timeOnDay(daysAgo, 20, minute)));
  // The remainder starts over at the first content when there are more times than contents.
  evenings.forEach((viewedAt, index) => addView(db, userId, contents[index % contents.length]!, viewedAt));

  const question: ContentItemViewInput = { itemId: storyId(userId, QUESTION.key), itemType: 'forumQuestion' };
  addView(db, userId, question, hoursAgo(QUESTION.hoursAgo));
  return evenings.length + 1;
}

function itemsOf(
  itemType: ContentItemViewInput['itemType'],
  items: readonly { id: string }[],
): ContentItemViewInput[] {
  return items.map(({ id }) => ({ itemId: id, itemType }));
}

/** Each was opened before it was read. */
export function fillReadArticles(db: Database, userId: string) {
  READ_ARTICLES.forEach((key, index) => {
    const articleId = contentId('article', key);
    // The first lies 16 days back, the next 19, then 22: all beyond the 14 days of the history, so
    // these views show up only among the seen articles.
    const readAt = daysAgo(16 + 3 * index);
    addView(db, userId, { itemId: articleId, itemType: 'article' }, readAt);
    markArticle(db, userId, { articleId, hasRead: true }, readAt);
  });
  // Counts the articles, not the views added along with them.
  return READ_ARTICLES.length;
}
