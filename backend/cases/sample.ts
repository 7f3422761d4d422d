/*
 * Gives a sample user a history: progress in cases, handed-in solutions, finished games and one
 * begun ruling. Which contents are touched, and how far, comes from CASE_PROGRESS and
 * BEGUN_RULING, so progress and game results tell the same story. Each fill function writes rows
 * dated some days back and returns how many it wrote.
 */
import { daysAgo } from '../ago';
import { contentId } from '../caisy/contentId';
import { gamesOf } from '../caisy/games';
import type { Database } from '../database';
import { BEGUN_RULING, CASE_PROGRESS, storyId } from '../story';
import { addGameResult } from './gameResults';
import { caseProgress, rulingProgress } from './progress';
import { addSolution } from './solutions';

/**
 * Ties the solutions below to cases that have progress; a key missing from CASE_PROGRESS does not
 * compile.
 */
type CaseKey = keyof typeof CASE_PROGRESS;

/** What she wrote, the oldest version first. */
const SOLUTIONS: readonly { key: string; caseKey: CaseKey; daysAgo: number; html: string }[] = [
  {
    key: 'solution-rennrad-1',
    caseKey: 'rennrad',
    daysAgo: 6,
    html: `<p>E könnte gegen K einen Anspruch auf Herausgabe des Rennrads aus § 985 BGB haben.</p><p>Dazu müsste sie Eigentümerin sein. E hat das Rad nur verliehen und wollte es nie verkaufen. Sie ist also noch Eigentümerin.</p><p>K hat kein Recht zum Besitz. E kann das Rad herausverlangen.</p>`,
  },
  {
    key: 'solution-rennrad-2',
    caseKey: 'rennrad',
    daysAgo: 5,
    html: `<p>E könnte gegen K einen Anspruch auf Herausgabe des Rennrads aus § 985 BGB haben.</p><p>Dazu müsste E Eigentümerin sein. Ursprünglich gehörte ihr das Rad. Durch das Verleihen an L hat sich daran nichts geändert, weil sie sich nicht über das Eigentum geeinigt haben.</p><p>E könnte das Eigentum aber durch die Veräußerung an K verloren haben, §§ 929 S. 1, 932 Abs. 1 S. 1 BGB. L und K haben sich geeinigt, und L hat K das Rad übergeben. L war allerdings nicht berechtigt. K hielt ihn für den Eigentümer und war damit gutgläubig.</p><p>Das Rad ist E auch nicht abhandengekommen, denn sie hat es L freiwillig gegeben. K ist Eigentümer geworden.</p><p>E kann das Rad nicht von K herausverlangen.</p>`,
  },
  {
    key: 'solution-mahnwache-1',
    caseKey: 'mahnwache',
    daysAgo: 3,
    html: `<p>Das Verbot könnte V in ihrer Versammlungsfreiheit aus Art. 8 Abs. 1 GG verletzen.</p><p>Dafür müsste der Schutzbereich eröffnet sein. V ist Deutsche und kann sich auf das Grundrecht berufen. Die Mahnwache müsste eine Versammlung sein.</p>`,
  },
];

/** One case half played, one with a solution begun, one done. */
export function fillCases(db: Database, userId: string) {
  // The dates spread out by position: the first case changed 1 day ago, the second 3, the third 5.
  // Reordering CASE_PROGRESS therefore moves the dates.
  Object.entries(CASE_PROGRESS).forEach(([key, progressState], index) => {
    const caseId = contentId('case', key);
    caseProgress.set(db, userId, { caseId, progressState }, daysAgo(1 + 2 * index));
  });
  // Renamed to days, since the plain name would hide the imported daysAgo that the loop body
  // calls.
  for (const { key, caseKey, daysAgo: days, html } of SOLUTIONS) {
    const caseId = contentId('case', caseKey);
    // The id is derived from user and key instead of being random, so other sample data can refer
    // to it; proofreader.ts does so for 'solution-rennrad-2'.
    addSolution(db, userId, { id: storyId(userId, key), caseId, solution: html }, daysAgo(days));
  }
  return Object.keys(CASE_PROGRESS).length + SOLUTIONS.length;
}

export function fillGames(db: Database, userId: string) {
  // A case still in its tests gets only the first half of its games, a case in any other state
  // gets all of them.
  const played = Object.entries(CASE_PROGRESS).flatMap(([key, progressState]) => {
    const games = gamesOf(contentId('case', key));
    return progressState === 'completing-tests' ? firstHalf(games) : games;
  });
  // The ruling is halved as well, matching the 'completing-tests' that fillRulings records for it.
  const all = [...played, ...firstHalf(gamesOf(contentId('ruling', BEGUN_RULING)))];
  for (const gameId of all) {
    // The const assertion keeps 'completed' and true as literal types instead of widening them to
    // string and boolean.
    const result = {
      gameId,
      gameResult: null,
      progressState: 'completed',
      wasSolvedCorrectly: true,
    } as const;
    addGameResult(db, userId, result, daysAgo(2));
  }
  return all.length;
}

/**
 * Rounds up: 5 entries give 3, a single one gives itself, none give none.
 */
function firstHalf<Entry>(entries: readonly Entry[]) {
  return entries.slice(0, Math.ceil(entries.length / 2));
}

/**
 * Dated 2 days ago like the game results, so the ruling's progress and its games fall on the same
 * day.
 */
export function fillRulings(db: Database, userId: string) {
  const recentRulingCaseId = contentId('ruling', BEGUN_RULING);
  rulingProgress.set(db, userId, { recentRulingCaseId, progressState: 'completing-tests' }, daysAgo(2));
  return 1;
}
