/*
 * Gives one user a set of sample bookmarks by passing each BOOKMARKS entry to addBookmark with a
 * date counted back from today, then adding one forum question whose id is derived from that user.
 */
import { daysAgo } from '../ago';
import { contentId } from '../caisy/contentId';
import type { Database } from '../database';
import { BOOKMARKS, QUESTION, storyId } from '../story';
import { addBookmark } from './bookmarks';

/** The student's contents for later, and a question of the forum. */
export function fillBookmarks(db: Database, userId: string) {
  for (const { type, key, daysAgo: days } of BOOKMARKS) {
    // Only the stored type is renamed; contentId below still gets the original 'ruling', since ids
    // are built from the story's own type.
    const resourceType = type === 'ruling' ? 'recentRulingCase' : type;
    addBookmark(db, userId, { resourceId: contentId(type, key), resourceType }, daysAgo(days));
  }
  const question = { resourceId: storyId(userId, QUESTION.key), resourceType: 'forumQuestion' } as const;
  addBookmark(db, userId, question, daysAgo(0));
  // Counts the addBookmark calls, the extra one being the question: 3 entries would give 4.
  return BOOKMARKS.length + 1;
}
