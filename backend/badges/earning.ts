import type { Backend } from '../area';
import { readBookmarks } from '../bookmarks/bookmarks';
import { articles, cases } from '../caisy/library';
import { countPlayedGames } from '../cases/gameResults';
import { readCasesProgress } from '../cases/progress';
import type { Database } from '../database';
import { countAnswers } from '../forum/answers';
import { readItems } from '../personal-space/items';
import { daysInARow, daysThisWeek, STREAK_DAY_SECONDS } from '../streak/streak';
import { daysWithUsage, totalUsageSeconds } from '../user-activity/usage';
import { readArticleIds } from '../views/readArticles';
import { type BadgeId, earnBadge } from './badges';

/** For the procedure that does the thing: with some numbers of them comes a badge, and open pages hear of it at once. */
export function countForBadge(
  thing: keyof typeof COUNTED,
  backend: Pick<Backend, 'db' | 'events'>,
  userId: string,
) {
  const { badges, count }: Counted = COUNTED[thing];
  const badgeId = badges[count(backend.db, userId)];
  if (badgeId) earnBadge(backend, userId, badgeId);
}

type Counted = { count: (db: Database, userId: string) => number; badges: Partial<Record<number, BadgeId>> };

const streakDays = (db: Database, userId: string) => daysWithUsage(db, userId, STREAK_DAY_SECONDS);

const solvedCaseIds = (db: Database, userId: string) =>
  readCasesProgress(db, userId).flatMap(({ caseId, progressState }) =>
    progressState === 'completed' ? caseId : [],
  );

/** The fields of law of which somebody has done everything there is. */
function countFinishedFields(
  contents: readonly (typeof articles | typeof cases)[number][],
  doneIds: string[],
) {
  const fieldsOf = (some: typeof contents) =>
    new Set(some.map(({ mainCategoryField: [field] }) => field?.id)).size;
  return fieldsOf(contents) - fieldsOf(contents.filter(({ id }) => !doneIds.includes(id)));
}

const COUNTED = {
  answers: {
    count: countAnswers,
    badges: { 1: 'forum-active-member-1', 5: 'forum-active-member-5', 10: 'forum-active-member-10' },
  },
  bookmarks: {
    count: (db, userId) => readBookmarks(db, userId).length,
    badges: { 1: 'general-favourites-1' },
  },
  daysInARow: {
    count: (db, userId) => daysInARow(streakDays(db, userId)),
    badges: { 3: 'general-3-days' },
  },
  daysThisWeek: {
    count: (db, userId) => daysThisWeek(streakDays(db, userId)),
    badges: { 7: 'general-perfect-week' },
  },
  fieldsOfReadArticles: {
    count: (db, userId) => countFinishedFields(articles, readArticleIds(db, userId)),
    badges: { 1: 'dictionary-master-of' },
  },
  fieldsOfSolvedCases: {
    count: (db, userId) => countFinishedFields(cases, solvedCaseIds(db, userId)),
    badges: { 1: 'cases-master-of' },
  },
  hours: {
    count: (db, userId) => Math.floor(totalUsageSeconds(db, userId) / 3600),
    badges: { 100: 'general-dedication' },
  },
  playedGames: {
    count: countPlayedGames,
    badges: {
      3: 'general-play-and-learn-3',
      25: 'general-play-and-learn-25',
      50: 'general-play-and-learn-50',
    },
  },
  solvedCases: {
    count: (db, userId) => solvedCaseIds(db, userId).length,
    badges: {
      1: 'cases-great-job-1',
      5: 'cases-smart-guy-5',
      10: 'cases-smart-guy-10',
      25: 'cases-smart-guy-25',
    },
  },
  uploads: {
    count: (db, userId) => readItems(db, userId).filter(({ itemType }) => itemType === 'file').length,
    badges: { 1: 'ugc-upload-1', 5: 'ugc-upload-5', 10: 'ugc-upload-10' },
  },
} satisfies Record<string, Counted>;
