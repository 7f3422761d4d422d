/*
 * These guards turn a post id into a row or throw a refusal. Reading is checked before writing, so
 * a question hidden from the viewer ends as 'not-found', and 'forbidden' is left for one they can
 * see. An answer has no rights of its own and is judged by its question.
 */
import { refusal } from '../clientErrors';
import type { Database } from '../database';
import { findAnswer } from './answers';
import { canWrite, findQuestion } from './questions';
import type { Viewer } from './viewer';

/** A question that the reader can see. What they can't is as unknown as what never was. */
export function readableQuestion(db: Database, viewer: Viewer, id: string) {
  const question = findQuestion(db, viewer, id);
  if (!question) throw refusal('not-found');
  return question;
}

export function writableQuestion(db: Database, viewer: Viewer, id: string) {
  const question = readableQuestion(db, viewer, id);
  if (!canWrite(viewer, question)) throw refusal('forbidden');
  return question;
}

export function readableAnswer(db: Database, viewer: Viewer, id: string) {
  const answer = findAnswer(db, id);
  if (!answer) throw refusal('not-found');
  // Called for its throw alone: an answer stays hidden when its question is.
  readableQuestion(db, viewer, answer.questionId);
  return answer;
}

export function writableAnswer(db: Database, viewer: Viewer, id: string) {
  const answer = readableAnswer(db, viewer, id);
  writableQuestion(db, viewer, answer.questionId);
  return answer;
}

/**
 * Compares authors only and checks no visibility.
 */
export function refuseForeign({ userId }: Viewer, post: { userId: string }) {
  if (post.userId !== userId) throw refusal('forbidden');
}
