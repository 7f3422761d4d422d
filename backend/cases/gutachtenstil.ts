import {
  GUTACHTENSTIL_STEPS,
  type GutachtenstilEvaluation,
  type GutachtenstilEvaluationSummary,
  gutachtenstilExerciseSchema,
  gutachtenstilRatingInputSchema,
  type GutachtenstilStartInput,
  gutachtenstilStartInputSchema,
} from '@veltrana/shared/cases/gutachtenstil';
import { z } from 'zod';

import type { Area } from '../area';
import { readGames } from '../caisy/games';
import { textOf } from '../caisy/searchDocuments';
import { refusal } from '../clientErrors';
import { takeAiFailure } from '../switches/switches';
import { router, userProcedure } from '../trpc';
import { assessOpinion } from './assessOpinion';
import {
  evaluationTables,
  listEvaluations,
  listRatings,
  rateEvaluation,
  readEvaluation,
  startEvaluation,
} from './evaluations';

const ofEvaluation = z.object({ evaluationId: z.uuid() });

/** Assesses an expert opinion step by step. */
export const gutachtenstil = {
  tables: evaluationTables,
  /** She has not written one yet. */
  fillStudent: () => 0,
  procedures: router({
    startEvaluation: userProcedure
      .input(gutachtenstilStartInputSchema)
      .mutation(({ ctx: { db, switches, user }, input }) => {
        const running = listEvaluations(db, user.id, input.gameId).find(isProcessing);
        if (running) {
          throw refusal('gutachtenstil-evaluation-already-processing', undefined, {
            data: { evaluationId: running.id },
          });
        }
        const exercise = readExercise(input);
        const feedback = takeAiFailure(switches) ? null : assessOpinion(input.answer, exercise);
        return startEvaluation(db, user.id, {
          ...input,
          exerciseVersion: exercise.version,
          feedback,
          takesMs: switches.aiAnswerMs,
        });
      }),
    getEvaluation: userProcedure
      .input(ofEvaluation)
      .query(({ ctx: { db, user }, input }) => readEvaluation(db, user.id, input.evaluationId)),
    listEvaluations: userProcedure
      .input(z.object({ gameId: z.uuid() }))
      .query(({ ctx: { db, user }, input }) => listEvaluations(db, user.id, input.gameId).map(summaryOf)),
    listRatings: userProcedure.input(ofEvaluation).query(({ ctx: { db, user }, input }) => {
      const { id } = readEvaluation(db, user.id, input.evaluationId);
      return listRatings(db, id);
    }),
    rateEvaluation: userProcedure
      .input(gutachtenstilRatingInputSchema)
      .mutation(({ ctx: { db, user }, input }) => {
        readEvaluation(db, user.id, input.evaluationId);
        rateEvaluation(db, input);
      }),
  }),
} satisfies Area;

/** The game as the model gets it. What editors left out can't be assessed. */
function readExercise({ contentPieceId, gameId }: GutachtenstilStartInput) {
  const game = readGames(contentPieceId).find(({ id }) => id === gameId);
  if (game?.__typename !== 'GutachtenstilGame') throw refusal('not-found');
  const exercise = gutachtenstilExerciseSchema.safeParse({
    id: game.id,
    title: game.title,
    task: game.task,
    facts: textOf(game.facts),
    solution: textOf(game.solution),
    expectedSteps: GUTACHTENSTIL_STEPS,
    version: '1',
  });
  if (!exercise.success) throw refusal('gutachtenstil-exercise-invalid');
  return exercise.data;
}

const isProcessing = ({ status }: GutachtenstilEvaluation) => status === 'processing';

function summaryOf({
  createdAt,
  exerciseVersion,
  feedback,
  id,
  status,
}: GutachtenstilEvaluation): GutachtenstilEvaluationSummary {
  return {
    id,
    status,
    createdAt,
    exerciseVersion,
    feedbackStatus: feedback?.status ?? null,
    headline: feedback?.headline ?? null,
    rating: feedback?.rating ?? null,
  };
}
