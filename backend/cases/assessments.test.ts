import { gamesIn } from '@veltrana/shared/cases/games';
import { INTRO_CASE_ID } from '@veltrana/shared/library/introContents';
import { expect, onTestFinished, test } from 'vitest';

import { contentId } from '../caisy/contentId';
import { readGames } from '../caisy/games';
import { learningPaths } from '../caisy/learningPaths';
import { readCase } from '../caisy/library';
import { JONAS, LENA, storyId } from '../story';
import { signIn, startTestBackend } from '../testing';

const gameId = gamesIn(readCase(INTRO_CASE_ID)?.fullTextTasks).find(
  (game) => game.__typename === 'GutachtenstilGame',
)!.id;
const GOOD =
  'K müsste mit Handlungswillen gehandelt haben. Handlungswille ist der Wille, bewusst zu handeln. Hier hob K die Hand bewusst. Somit handelte K mit Handlungswillen.';
const question = { contentPieceId: INTRO_CASE_ID, contentPieceType: 'case', gameId } as const;

async function start() {
  const backend = await startTestBackend({ withSamples: true });
  onTestFinished(() => backend.stop());
  backend.switches.aiAnswerMs = 0;
  return { backend, api: (await signIn(backend, LENA)).api };
}

test.each([
  ['the four steps', GOOD, { status: 'feedback', rating: 'perfect', missingSteps: [] }],
  [
    'a step left out',
    GOOD.replace(/Handlungswille ist[^.]+\. /, ''),
    { rating: 'satisfactory', missingSteps: [{ section: 'definition', message: expect.any(String) }] },
  ],
  ['a word or two', 'Ja, hat er.', { status: 'not_assessable', notAssessableReason: 'too_short' }],
  ['no words', 'asdf jkl qwer uiop yxcv bnm ghj rtz tzu', { notAssessableReason: 'nonsense' }],
  [
    'another subject',
    'Fraglich ist, ob Wien schöner als Bremen liegt. Somit fahren wir bald dorthin.',
    { notAssessableReason: 'off_topic' },
  ],
])('an expert opinion with %s', async (_what, answer, feedback) => {
  const { api } = await start();
  const { evaluationId } = await api.gutachtenstil.startEvaluation.mutate({ ...question, answer });
  const evaluation = await api.gutachtenstil.getEvaluation.query({ evaluationId });
  expect(evaluation).toMatchObject({ status: 'completed', answer, feedback });
  for (const { end, quote, start: begin } of evaluation.feedback!.segments)
    expect(answer.slice(begin, end)).toBe(quote);
});

test('an expert opinion in the test of a lesson is assessed as well', async () => {
  const { api } = await start();
  const tests = learningPaths.flatMap(({ allUnits }) => allUnits.flatMap((unit) => unit.caseLearningTests));
  const [exercise] = tests.flatMap(({ id }) =>
    readGames(id).flatMap((game) =>
      game.__typename === 'GutachtenstilGame' ? { contentPieceId: id, gameId: game.id } : [],
    ),
  );
  const { evaluationId } = await api.gutachtenstil.startEvaluation.mutate({
    ...exercise!,
    contentPieceType: 'case',
    answer: GOOD,
  });
  expect(await api.gutachtenstil.getEvaluation.query({ evaluationId })).toMatchObject({
    status: 'completed',
  });
});

test('an assessment takes its time, solves the game when it is there, and goes with the case', async () => {
  const { api, backend } = await start();
  const isSolved = async () => {
    const [entry] = await api.gamesProgress.getGamesProgress.query({
      queryType: 'byGameIds',
      gamesIds: [gameId],
    });
    return entry!.results.length > 0;
  };

  backend.switches.aiAnswerMs = 60_000;
  const { evaluationId } = await api.gutachtenstil.startEvaluation.mutate({ ...question, answer: GOOD });
  expect(await api.gutachtenstil.getEvaluation.query({ evaluationId })).toMatchObject({
    status: 'processing',
    feedback: null,
  });
  expect(await isSolved()).toBe(false);
  await expect(api.gutachtenstil.startEvaluation.mutate({ ...question, answer: GOOD })).rejects.toMatchObject(
    {
      data: { evaluationId, clientError: { identifier: 'gutachtenstil-evaluation-already-processing' } },
    },
  );
  await api.casesProgress.resetProgress.mutate({ caseId: INTRO_CASE_ID });

  backend.switches.aiAnswerMs = 0;
  backend.switches.failsNextAiAnswer = true;
  for (const status of ['failed', 'completed']) {
    await api.gutachtenstil.startEvaluation.mutate({ ...question, answer: GOOD });
    expect(await api.gutachtenstil.listEvaluations.query({ gameId })).toMatchObject([
      { status },
      ...(status === 'completed' ? [{ status: 'failed' }] : []),
    ]);
    expect(await isSolved()).toBe(status === 'completed');
  }
});

test('a rating without a word keeps the comment, an empty one clears it', async () => {
  const { api, backend } = await start();
  const { evaluationId } = await api.gutachtenstil.startEvaluation.mutate({ ...question, answer: GOOD });
  const rate = async (input: { rating: 'good' | 'bad'; comment?: string }) => {
    await api.gutachtenstil.rateEvaluation.mutate({
      evaluationId,
      target: 'segment',
      targetId: 'passage-1',
      ...input,
    });
    return api.gutachtenstil.listRatings.query({ evaluationId });
  };
  const kept = { target: 'segment', targetId: 'passage-1' };
  expect(await rate({ rating: 'good', comment: 'Stimmt' })).toEqual([
    { ...kept, rating: 'good', comment: 'Stimmt' },
  ]);
  expect(await rate({ rating: 'bad' })).toEqual([{ ...kept, rating: 'bad', comment: 'Stimmt' }]);
  expect(await rate({ rating: 'bad', comment: '' })).toEqual([{ ...kept, rating: 'bad', comment: '' }]);
  await expect(
    api.gutachtenstil.rateEvaluation.mutate({
      evaluationId,
      target: 'overall',
      targetId: 'x',
      rating: 'bad',
    }),
  ).rejects.toThrow('targetId is not allowed for this target');

  const jonas = (await signIn(backend, JONAS)).api;
  await expect(jonas.gutachtenstil.getEvaluation.query({ evaluationId })).rejects.toThrow();
});

test('the proofreader compares a version with the model solution, and may be asked again after a failure', async () => {
  const { api, backend } = await start();
  const caseId = contentId('case', 'rennrad');
  const [latest, first] = await api.casesProgress.getAllSubmittedSolutions.query({ caseId });
  const [sample] = await api.llmFeedback.getAllFeedbacks.query({ caseId });
  expect(sample).toMatchObject({ solutionId: latest!.id, status: 'completed' });
  expect(sample!.llmResponse!.staerken!.length).toBeGreaterThan(2);

  const ask = (solutionId: string) => api.llmFeedback.startLlmFeedback.mutate({ caseId, solutionId });
  await expect(ask(first!.id)).rejects.toMatchObject({
    data: { clientError: { identifier: 'solution-too-short-for-llm-feedback' } },
  });
  await expect(ask(storyId('somebody', 'else'))).rejects.toMatchObject({ data: { code: 'NOT_FOUND' } });

  backend.switches.failsNextAiAnswer = true;
  const failed = await ask(latest!.id);
  expect(await api.llmFeedback.getLlmFeedbackProcessingStatus.query(failed)).toEqual({ status: 'failed' });
  const { feedbackId } = await ask(latest!.id);
  const all = await api.llmFeedback.getAllFeedbacks.query({ caseId });
  expect(all.map(({ id }) => id)).toEqual([feedbackId, failed.feedbackId, sample!.id]);

  await api.casesProgress.resetProgress.mutate({ caseId });
  expect(await api.llmFeedback.getAllFeedbacks.query({ caseId })).toEqual([]);
});
