/*
 * Decides when a user has done enough for a badge. COUNTS knows how to count each thing from the
 * stored data, and EARNED_WITH says how many of which thing a badge needs. A procedure first
 * stores what was done and then calls countForBadge, which counts afresh and hands every badge
 * whose threshold is reached to earnBadge. No running totals are kept, so repeated calls do no
 * harm.
 */
import type { Backend } from '../area';
import { readBookmarks } from '../bookmarks/bookmarks';
import { articles, cases } from '../caisy/library';
import { countPlayedGames } from '../cases/gameResults';
import { caseProgress } from '../cases/progress';
import type { Database } from '../database';
import { countAnswers } from '../forum/answers';
import { readItems } from '../personal-space/items';
import { daysInARow, daysThisWeek, STREAK_DAY_SECONDS } from '../streak/streak';
import { daysWithUsage, totalUsageSeconds } from '../user-activity/usage';
import { readArticleIds } from '../views/readArticles';
import { type BadgeId, BADGES, earnBadge } from './badges';

/** For the procedure that does the thing: with some numbers of them come badges, and open pages hear of it at once. */
export function countForBadge(thing: Thing, backend: Pick<Backend, 'db' | 'events'>, userId: string) {
  // Counted once and compared with each badge that needs this thing. With 5 solved cases, the
  // badges for 1 and 5 are earned and those for 10 and 25 are not. Badges already held pass
  // through earnBadge without effect.
  const count = COUNTS[thing](backend.db, userId);
  for (const { id } of BADGES) {
    const needed = EARNED_WITH[id]?.[thing];
    // Whoever has done more before there was a badge for it gets it, too.
    if (needed !== undefined && count >= needed) earnBadge(backend, userId, id);
  }
}

/** The next one in the list that can be earned and was not yet. */
export function earnNextBadge(backend: Pick<Backend, 'db' | 'events'>, userId: string) {
  // some() stops at the first badge that is really new, since earnBadge answers falsy for one
  // already held. Null entries are skipped, while an empty object is truthy and can be earned this
  // way. When nothing is left, nothing happens.
  BADGES.some(({ id }) => EARNED_WITH[id] && earnBadge(backend, userId, id));
}

/**
 * An empty requirement still means available; only null means coming soon.
 */
export function publicationStateOf(id: BadgeId) {
  return EARNED_WITH[id] ? 'available' : 'coming-soon';
}

export type Thing = keyof typeof COUNTS;

/** Empty: with what happens elsewhere. Null: nobody can earn it yet. */
const EARNED_WITH: Record<BadgeId, Partial<Record<Thing, number>> | null> = {
  'general-3-days': { daysInARow: 3 },
  'general-perfect-week': { daysThisWeek: 7 },
  'general-dedication': { hours: 100 },
  'general-longevity': null,
  'cases-great-job-1': { solvedCases: 1 },
  'cases-smart-guy-5': { solvedCases: 5 },
  'cases-smart-guy-10': { solvedCases: 10 },
  'cases-smart-guy-25': { solvedCases: 25 },
  'cases-master-of': { fieldsOfSolvedCases: 1 },
  'dictionary-master-of': { fieldsOfReadArticles: 1 },
  'general-play-and-learn-3': { playedGames: 3 },
  'general-play-and-learn-25': { playedGames: 25 },
  'general-play-and-learn-50': { playedGames: 50 },
  'general-favourites-1': { bookmarkedContents: 1 },
  'ugc-upload-1': { uploads: 1 },
  'ugc-upload-5': { uploads: 5 },
  'ugc-upload-10': { uploads: 10 },
  'forum-active-member-1': { answers: 1 },
  'forum-active-member-5': { answers: 5 },
  'forum-active-member-10': { answers: 10 },
  'forum-pro': null,
  'forum-power-user': null,
  'general-feedback-1': {},
  'general-feedback-5': {},
  'general-feedback-10': {},
  'general-1-of-100': {},
  'general-power-user': null,
};

/**
 * The keys are the names that callers pass as Thing. Each function reads the current state from
 * the database, so whatever was just done must be stored before it is called.
 */
export const COUNTS = {
  answers: countAnswers,
  bookmarkedContents: (db, userId) =>
    readBookmarks(db, userId).filter(({ resourceType }) => resourceType !== 'forumQuestion').length,
  // Both streak counts start from the same days, those with at least the usage that streakDays
  // asks for.
  daysInARow: (db, userId) => daysInARow(streakDays(db, userId)),
  daysThisWeek: (db, userId) => daysThisWeek(streakDays(db, userId)),
  fieldsOfReadArticles: (db, userId) => countFinishedFields(articles, readArticleIds(db, userId)),
  fieldsOfSolvedCases: (db, userId) => countFinishedFields(cases, solvedCaseIds(db, userId)),
  // Rounded down, so that an hour counts only when it is full: 359,999 seconds are 99 hours and do
  // not earn the badge for 100.
  hours: (db, userId) => Math.floor(totalUsageSeconds(db, userId) / 3600),
  playedGames: countPlayedGames,
  solvedCases: (db, userId) => solvedCaseIds(db, userId).length,
  // Other kinds of items in the personal space do not count as uploads.
  uploads: (db, userId) => readItems(db, userId).filter(({ itemType }) => itemType === 'file').length,
} satisfies Record<string, (db: Database, userId: string) => number>;

const streakDays = (db: Database, userId: string) => daysWithUsage(db, userId, STREAK_DAY_SECONDS);

/**
 * Cases that were merely begun are dropped: flatMap flattens the empty array away and keeps the id
 * of a completed one.
 */
const solvedCaseIds = (db: Database, userId: string) =>
  caseProgress
    .readAll(db, userId)
    .flatMap(({ caseId, progressState }) => (progressState === 'completed' ? caseId : []));

/** The fields of law of which somebody has done everything there is. */
function countFinishedFields(
  contents: readonly (typeof articles | typeof cases)[number][],
  doneIds: string[],
) {
  // Counts distinct fields by the first entry of mainCategoryField. Contents without one share the
  // key undefined and so count together as a single field.
  const fieldsOf = (some: typeof contents) =>
    new Set(some.map(({ mainCategoryField: [field] }) => field?.id)).size;
  // All fields minus those where something is still undone. With two cases in field A and one in
  // field B, solving both of A leaves only B open: 2 - 1 = 1. Solving just one of A leaves both
  // open: 2 - 2 = 0.
  return fieldsOf(contents) - fieldsOf(contents.filter(({ id }) => !doneIds.includes(id)));
}
