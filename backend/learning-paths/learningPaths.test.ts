/*
 * Tests the learning-path procedures through the API of a backend with sample data. All tests
 * share that backend, so what one of them stores is still there for the next. `beforeAll` fetches
 * one path as Lena and gathers the ids of its unit tests, which the tests then begin, complete or
 * ask games for.
 */
import { type LearningPath, unitsOf } from '@veltrana/shared/learning-paths/records';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { contentId } from '../caisy/contentId';
import { AYLIN, LENA, PAUL } from '../story';
import { type Browser, signIn, startTestBackend, type TestBackend } from '../testing';

const learningPathId = contentId('learning-path', 'klausurtechnik');
let backend: TestBackend;
let path: LearningPath;
let testIds: string[];

beforeAll(async () => {
  backend = await startTestBackend({ withSamples: true });
  const lena = await signIn(backend, LENA);
  path = (await lena.api.caisy.app.getLearningPathById.query({ id: learningPathId }))!;
  // Flattens units and their tests into one list in the order of the path, so `testIds[0]` is the
  // first test of the first unit that has any.
  testIds = unitsOf(path).flatMap(({ caseLearningTests }) =>
    caseLearningTests!.flatMap((entry) => entry!.id!),
  );
});
afterAll(() => backend.stop());

/**
 * Undefined as long as the user has no progress in this path, hence the `?.` where it is used.
 */
const progressOf = async ({ api }: Browser) =>
  (await api.learningPath.getAllLearningPathsProgressForOverview.query())[learningPathId];

test('a finished test stays finished while its wrong answers are solved anew', async () => {
  const aylin = await signIn(backend, AYLIN);
  const { insertLearningPathUnitCompletion, insertLearningPathUnitProgress } = aylin.api.learningPath;
  const unitTest = { learningPathId, learningPathUnitTestId: testIds[0]! };

  await insertLearningPathUnitProgress.mutate(unitTest);
  // The array must match in length too, so this also shows that no other test of the path has been
  // begun.
  expect((await progressOf(aylin))?.unitCompletions).toMatchObject([{ completedAt: null }]);
  await insertLearningPathUnitCompletion.mutate(unitTest);
  const finished = await progressOf(aylin);
  // Begins the finished test once more. The comparison below includes `completedAt`, so a cleared
  // or renewed date would fail it.
  await insertLearningPathUnitProgress.mutate(unitTest);
  expect((await progressOf(aylin))?.unitCompletions).toEqual(finished?.unitCompletions);
  expect(finished).toMatchObject({
    progress: { progressState: 'in-progress' },
    unitCompletions: [{ completedAt: expect.any(Date) }],
  });
});

test('the last test completes the path, and nothing takes that back', async () => {
  const paul = await signIn(backend, PAUL);
  const { insertLearningPathUnitCompletion, setLearningPathProgress } = paul.api.learningPath;

  // Completes tests that were never begun, which stores them just the same. They go one after
  // another, and only after the last one is every id of the path finished.
  for (const learningPathUnitTestId of testIds)
    await insertLearningPathUnitCompletion.mutate({ learningPathId, learningPathUnitTestId });
  // This is accepted without an error but must leave the completed state alone.
  await setLearningPathProgress.mutate({ learningPathId, progressState: 'in-progress' });
  expect((await progressOf(paul))?.progress.progressState).toBe('completed');
});

test('games of a unit test are asked for by its id, played or not', async () => {
  const paul = await signIn(backend, PAUL);
  const progress = await paul.api.gamesProgress.getGamesProgress.query({
    queryType: 'byCaseId',
    caseId: testIds[0]!,
  });
  // Two games belong to this test. Each is listed with no results, because completing a unit test
  // records no game.
  expect(progress).toMatchObject([{ results: [] }, { results: [] }]);
});

test('tests and lessons of another path are refused', async () => {
  const { api } = await signIn(backend, PAUL);
  const start = { completedUnitsCountAtStart: 0, currentOpenSequentialUnitIdAtStart: '' };
  const requests = [
    api.learningPath.insertLearningPathUnitCompletion.mutate({
      learningPathId,
      learningPathUnitTestId: 'gone',
    }),
    api.learningPath.startLearningPathUnitEarly.mutate({
      ...start,
      learningPathId,
      learningPathUnitId: 'gone',
    }),
    api.learningPath.setLearningPathProgress.mutate({ learningPathId: 'gone', progressState: 'in-progress' }),
  ];
  // The three requests fail at different checks, for the test, the unit and the path, yet the
  // client sees the same refusal.
  const refusal = { data: { clientError: { identifier: 'not-found' } } };
  await Promise.all(requests.map((request) => expect(request).rejects.toMatchObject(refusal)));
});
