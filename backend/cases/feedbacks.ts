import { randomUUID } from 'node:crypto';

import type { LlmFeedbackRecord, LlmFeedbackResponse } from '@veltrana/shared/cases/proofreading';

import { refusal } from '../clientErrors';
import { type Database, insert } from '../database';

export const feedbackTables = [
  `create table llmFeedback (
    id text primary key,
    userId text not null references user (id) on delete cascade,
    solutionId text not null references caseSolution (id) on delete cascade,
    response text, -- JSON; null: it fails
    createdAt text not null,
    finishedAt text not null -- what it says holds from then on
  )`,
  'create index feedbackOnSolution on llmFeedback (solutionId)',
];

type Row = {
  id: string;
  solutionId: string;
  response: string | null;
  createdAt: string;
  finishedAt: string;
};

export function readFeedback(db: Database, userId: string, id: string) {
  const row = db
    .prepare<[string, string], Row>('select * from llmFeedback where id = ? and userId = ?')
    .get(id, userId);
  if (!row) throw refusal('not-found');
  return toRecord(row);
}

function toRecord({ createdAt, finishedAt, id, response, solutionId }: Row): LlmFeedbackRecord {
  const isFinished = new Date(finishedAt) <= new Date();
  return {
    id,
    solutionId,
    llmResponse: isFinished && response !== null ? (JSON.parse(response) as LlmFeedbackResponse) : null,
    status: !isFinished ? 'processing' : response === null ? 'failed' : 'completed',
    createdAt: new Date(createdAt),
  };
}

type NewFeedback = {
  userId: string;
  solutionId: string;
  response: LlmFeedbackResponse | null;
  createdAt?: Date;
  takesMs: number;
};

/** The answer is known at once, but told only after a while. So it arrives although the backend was started anew. */
export function addFeedback(
  db: Database,
  { createdAt = new Date(), response, solutionId, takesMs, userId }: NewFeedback,
) {
  const id = randomUUID();
  insert(db, 'into llmFeedback', {
    id,
    userId,
    solutionId,
    response: response && JSON.stringify(response),
    createdAt: createdAt.toISOString(),
    finishedAt: new Date(createdAt.getTime() + takesMs).toISOString(),
  });
  return id;
}

/** Newest first. */
export function listFeedbacks(db: Database, userId: string, caseId: string) {
  return db
    .prepare<[string, string], Row>(
      `select llmFeedback.* from llmFeedback join caseSolution on caseSolution.id = solutionId
       where llmFeedback.userId = ? and caseId = ?
       order by llmFeedback.createdAt desc, llmFeedback.rowid desc`,
    )
    .all(userId, caseId)
    .map(toRecord);
}
