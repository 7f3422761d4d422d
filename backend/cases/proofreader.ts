/*
 * Lets a user have a submitted solution proofread, ask for the status, list the results and rate
 * them. Starting checks that the solution is the user's own and long enough, works out the
 * response at once and stores it together with a duration; the page then asks for the status by
 * the id it was given. Solutions are read from the table that solutions.ts defines, the feedbacks
 * live in tables of their own.
 */
import { FEEDBACK_RATINGS } from '@veltrana/shared/cases/feedback';
import type { SubmittedCaseSolution } from '@veltrana/shared/cases/progress';
import { LLM_FEEDBACK_MIN_CHARACTERS } from '@veltrana/shared/cases/proofreading';
import { solutionPlainText } from '@veltrana/shared/cases/solutionPlainText';
import { z } from 'zod';

import { daysAgo } from '../ago';
import type { Area } from '../area';
import { contentId } from '../caisy/contentId';
import { readCase } from '../caisy/library';
import { refusal } from '../clientErrors';
import { type Database, readValue } from '../database';
import { storyId } from '../story';
import { takeAiFailure } from '../switches/switches';
import { router, userProcedure } from '../trpc';
import { completeFirstStep } from '../users/firstSteps';
import { addFeedback, feedbackTables, listFeedbacks, readFeedback } from './feedbacks';
import { proofread } from './proofread';

const ofFeedback = z.object({ feedbackId: z.uuid() });

/** Comments on a submitted solution. */
export const llmFeedback = {
  tables: feedbackTables,
  // Needs the second Rennrad solution from sample.ts to be stored already under the same storyId;
  // without that row readSolution refuses with 'not-found'.
  fillStudent(userId, { db }) {
    const caseId = contentId('case', 'rennrad');
    const solutionId = storyId(userId, 'solution-rennrad-2');
    const response = proofread(readSolution(db, userId, caseId, solutionId), readCase(caseId)?.resolution);
    addFeedback(db, { userId, solutionId, response, createdAt: daysAgo(5), takesMs: 40_000 });
    return 1;
  },
  procedures: router({
    /** Newest first. */
    getAllFeedbacks: userProcedure
      .input(z.object({ caseId: z.string() }))
      .query(({ ctx: { db, user }, input }) => listFeedbacks(db, user.id, input.caseId)),
    getLlmFeedbackProcessingStatus: userProcedure.input(ofFeedback).query(({ ctx: { db, user }, input }) => ({
      status: readFeedback(db, user.id, input.feedbackId).status,
    })),
    startLlmFeedback: userProcedure
      .input(z.object({ caseId: z.string(), solutionId: z.string() }))
      .mutation(({ ctx, input: { caseId, solutionId } }) => {
        const { db, switches, user } = ctx;
        const solution = readSolution(db, user.id, caseId, solutionId);
        // Measured on the plain text, so tags do not help a short solution over the limit.
        if (solutionPlainText(solution).length < LLM_FEEDBACK_MIN_CHARACTERS) {
          throw refusal('solution-too-short-for-llm-feedback');
        }
        // A failure is stored as a feedback with a null response, so the caller gets an id in
        // either case and learns of the outcome by asking for it.
        const response = takeAiFailure(switches) ? null : proofread(solution, readCase(caseId)?.resolution);
        const feedbackId = addFeedback(db, {
          userId: user.id,
          solutionId,
          response,
          takesMs: switches.aiAnswerMs,
        });
        // Only a real response completes the step, a failed attempt does not.
        if (response) completeFirstStep(ctx, user.id, 'use-ki-lektor');
        return { feedbackId };
      }),
    rateLlmFeedback: userProcedure
      .input(
        ofFeedback.extend({
          comment: z.string(),
          pruefungspunkt: z.string(),
          rating: z.enum(FEEDBACK_RATINGS),
        }),
      )
      .mutation(({ ctx: { db, reports, user }, input }) => {
        // The result is not used. The call comes first so that an error for an id it cannot read
        // for this user keeps the report from being added.
        readFeedback(db, user.id, input.feedbackId);
        reports.add('feedback', `Proofreader: ${input.rating}`, input);
      }),
  }),
} satisfies Area;

/**
 * All three ids must match. A solution of somebody else, or one belonging to another case, is
 * answered exactly like one that does not exist.
 */
function readSolution(db: Database, userId: string, caseId: string, solutionId: string) {
  const solution = readValue<SubmittedCaseSolution['solution']>(
    db,
    'select solution from caseSolution where id = ? and caseId = ? and userId = ?',
    solutionId,
    caseId,
    userId,
  );
  // Compares with undefined because an empty solution is a value too, and must not pass for a
  // missing row.
  if (solution === undefined) throw refusal('not-found');
  return solution;
}
