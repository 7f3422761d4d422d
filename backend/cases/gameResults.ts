import type { GameResult } from '@veltrana/shared/cases/gameResults';
import type {
  GameProgressInput,
  GameProgressRecord,
  GamesProgressEntry,
  GamesProgressQuery,
} from '@veltrana/shared/cases/progress';

import { gamesOf } from '../caisy/games';
import { type Database, insert, readValue } from '../database';

export const gameResultTables = [
  `create table gameResult (
    id integer primary key,
    userId text not null references user (id) on delete cascade,
    gameId text not null,
    gameResult text not null, -- JSON
    progressState text not null,
    wasSolvedCorrectly integer not null,
    createdAt text not null
  )`,
  'create index resultsOfGame on gameResult (userId, gameId)',
];

type Row = Pick<GameProgressRecord, 'id' | 'userId' | 'gameId' | 'progressState'> & {
  gameResult: string;
  wasSolvedCorrectly: number;
  createdAt: string;
};

/** One entry for each game that was asked for, also for those that nobody played. */
export function readGamesProgress(
  db: Database,
  userId: string,
  query: GamesProgressQuery,
): GamesProgressEntry[] {
  // An expert opinion that is still being assessed has its result already, dated to when the assessment will be there.
  const read = db.prepare<[string, string, string], Row>(
    'select * from gameResult where userId = ? and gameId = ? and createdAt <= ? order by id',
  );
  const now = new Date().toISOString();
  return gameIdsOf(query).map((gameId) => ({ gameId, results: read.all(userId, gameId, now).map(toRecord) }));
}

function gameIdsOf(query: GamesProgressQuery) {
  switch (query.queryType) {
    case 'byCaseId':
      return gamesOf(query.caseId);
    case 'byRecentRulingCaseId':
      return gamesOf(query.recentRulingCaseId);
    case 'byGameIds':
      return [...new Set(query.gamesIds)];
  }
}

function toRecord(row: Row): GameProgressRecord {
  return {
    ...row,
    gameResult: JSON.parse(row.gameResult) as GameResult | null,
    wasSolvedCorrectly: row.wasSolvedCorrectly === 1,
    createdAt: new Date(row.createdAt),
  };
}

/** Without a result: how it was played is not known any more. */
type PlayedGame = Omit<GameProgressInput, 'gameResult'> & Pick<GameProgressRecord, 'gameResult'>;

/** Every play counts as one more. */
export function addGameResult(
  db: Database,
  userId: string,
  { gameResult, wasSolvedCorrectly, ...result }: PlayedGame,
  createdAt = new Date(),
) {
  insert(db, 'into gameResult', {
    ...result,
    userId,
    gameResult: JSON.stringify(gameResult),
    wasSolvedCorrectly: Number(wasSolvedCorrectly),
    createdAt: createdAt.toISOString(),
  });
}

export function countPlayedGames(db: Database, userId: string) {
  return readValue<number>(
    db,
    "select count(distinct gameId) from gameResult where userId = ? and progressState = 'completed'",
    userId,
  )!;
}

export function deleteGameResults(db: Database, userId: string, gameIds: readonly string[]) {
  const remove = db.prepare('delete from gameResult where userId = ? and gameId = ?');
  for (const gameId of gameIds) remove.run(userId, gameId);
}
