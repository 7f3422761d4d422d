import { randomUUID } from 'node:crypto';

import type {
  GutachtenstilEvaluation,
  GutachtenstilFeedback,
  GutachtenstilRating,
  GutachtenstilRatingInput,
} from '@veltrana/shared/cases/gutachtenstil';

import { refusal } from '../clientErrors';
import { type Database, insert } from '../database';
import { addGameResult } from './gameResults';

export const evaluationTables = [
  `create table gutachtenstilEvaluation (
    id text primary key,
    userId text not null references user (id) on delete cascade,
    gameId text not null,
    answer text not null,
    exerciseVersion text not null,
    feedback text, -- JSON; null: it fails
    createdAt text not null,
    finishedAt text not null -- what it says holds from then on
  )`,
  'create index evaluationsOfGame on gutachtenstilEvaluation (userId, gameId)',
  `create table gutachtenstilRating (
    evaluationId text not null references gutachtenstilEvaluation (id) on delete cascade,
    target text not null,
    targetId text not null, -- empty for the whole
    rating text not null,
    comment text not null,
    primary key (evaluationId, target, targetId)
  )`,
];

type Row = {
  id: string;
  answer: string;
  exerciseVersion: string;
  feedback: string | null;
  createdAt: string;
  finishedAt: string;
};

type StartedEvaluation = Pick<GutachtenstilEvaluation, 'answer' | 'exerciseVersion' | 'feedback'> & {
  gameId: string;
  takesMs: number;
};

/** The answer is known at once, but told only after a while. So it arrives although the backend was started anew. */
export function startEvaluation(
  db: Database,
  userId: string,
  { answer, exerciseVersion, feedback, gameId, takesMs }: StartedEvaluation,
) {
  const evaluationId = randomUUID();
  const now = new Date();
  const finishedAt = new Date(now.getTime() + takesMs);
  db.transaction(() => {
    insert(db, 'into gutachtenstilEvaluation', {
      id: evaluationId,
      userId,
      gameId,
      answer,
      exerciseVersion,
      feedback: feedback && JSON.stringify(feedback),
      createdAt: now.toISOString(),
      finishedAt: finishedAt.toISOString(),
    });
    if (feedback?.status === 'feedback')
      addGameResult(db, userId, resultOf(gameId, evaluationId, feedback), finishedAt);
  })();
  return { evaluationId };
}

function resultOf(gameId: string, evaluationId: string, { rating, status }: GutachtenstilFeedback) {
  return {
    gameId,
    gameResult: { gameType: 'GutachtenstilGame', evaluationId, rating, status },
    progressState: 'completed',
    wasSolvedCorrectly: rating === 'perfect' || rating === 'good',
  } as const;
}

export function readEvaluation(db: Database, userId: string, id: string) {
  const row = db
    .prepare<[string, string], Row>('select * from gutachtenstilEvaluation where id = ? and userId = ?')
    .get(id, userId);
  if (!row) throw refusal('not-found');
  return toEvaluation(row);
}

/** Newest first. */
export function listEvaluations(db: Database, userId: string, gameId: string) {
  return db
    .prepare<[string, string], Row>(
      `select * from gutachtenstilEvaluation
       where userId = ? and gameId = ? order by createdAt desc, rowid desc`,
    )
    .all(userId, gameId)
    .map(toEvaluation);
}

function toEvaluation({ answer, exerciseVersion, feedback, id, ...row }: Row): GutachtenstilEvaluation {
  const createdAt = new Date(row.createdAt);
  const finishedAt = new Date(row.finishedAt);
  const evaluation = { id, answer, exerciseVersion, createdAt };
  if (finishedAt > new Date()) {
    const unknown = { feedback: null, attemptCount: null, durationMs: null };
    return { ...evaluation, ...unknown, status: 'processing', updatedAt: createdAt };
  }
  return {
    ...evaluation,
    status: feedback === null ? 'failed' : 'completed',
    feedback: feedback === null ? null : (JSON.parse(feedback) as GutachtenstilFeedback),
    attemptCount: 1,
    durationMs: finishedAt.getTime() - createdAt.getTime(),
    updatedAt: finishedAt,
  };
}

/** Whoever rates again without a word keeps what they said. */
export function rateEvaluation(
  db: Database,
  {
    comment = null,
    targetId = '',
    ...rating
  }: Omit<GutachtenstilRatingInput, 'comment'> & { comment?: string | null },
) {
  db.prepare(
    `insert into gutachtenstilRating (evaluationId, target, targetId, rating, comment)
     values (@evaluationId, @target, @targetId, @rating, coalesce(@comment, ''))
     on conflict do update set rating = excluded.rating, comment = coalesce(@comment, comment)`,
  ).run({ ...rating, targetId, comment });
}

export function listRatings(db: Database, evaluationId: string) {
  return db
    .prepare<[string], GutachtenstilRating>(
      `select target, nullif(targetId, '') as targetId, rating, comment
       from gutachtenstilRating where evaluationId = ?`,
    )
    .all(evaluationId);
}

export function deleteEvaluations(db: Database, userId: string, gameIds: readonly string[]) {
  const remove = db.prepare('delete from gutachtenstilEvaluation where userId = ? and gameId = ?');
  for (const gameId of gameIds) remove.run(userId, gameId);
}
