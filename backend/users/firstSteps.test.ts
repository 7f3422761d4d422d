/*
 * Checks the first steps against a running test backend, with the event stream for what open pages
 * hear and the api for what is kept. Both tests use the same newcomer, so the second starts with
 * the step that the first completed.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';

import { sampleUserId } from '../authentication/sample';
import { NEWCOMER } from '../story';
import { type Browser, signIn, startTestBackend, type TestBackend } from '../testing';
import { completeFirstStep } from './firstSteps';

let backend: TestBackend;
let newcomer: Browser;
beforeAll(async () => {
  backend = await startTestBackend({ withSamples: true });
  newcomer = await signIn(backend, NEWCOMER);
});
afterAll(() => backend.stop());

test('a first step counts once, and open pages hear of it once', async () => {
  const userId = sampleUserId(backend, NEWCOMER);
  const news = backend.events.listen(userId, undefined);
  // Asked for before anything is completed, so that the listener is already waiting when the event
  // goes out.
  const first = news.next();
  completeFirstStep(backend, userId, 'add-favorite');
  completeFirstStep(backend, userId, 'add-favorite');
  expect((await first).value).toBe('onboarding-tasks-progress');

  // A different event serves as a marker: had the second completion published too, its event would
  // arrive here before new-badge.
  backend.events.publish(userId, 'new-badge');
  expect((await news.next()).value).toBe('new-badge');
  const { taskStatuses } = await newcomer.api.users.getFirstStepsState.query();
  expect(taskStatuses).toEqual([{ taskId: 'add-favorite', status: 'completed', source: 'live' }]);
});

test('what the user decides about the first steps stays, in the order of the areas', async () => {
  const { updateFirstStepsState } = newcomer.api.users;
  await updateFirstStepsState.mutate({ type: 'closeSections', sectionIds: ['forum'] });
  // Names forum again and library after it, yet the state below has each once, with library first.
  await updateFirstStepsState.mutate({ type: 'closeSections', sectionIds: ['library', 'forum'] });
  await updateFirstStepsState.mutate({ type: 'skipTask', taskId: 'use-ki-lektor' });
  await updateFirstStepsState.mutate({ type: 'unskipTask', taskId: 'use-ki-lektor' });
  await updateFirstStepsState.mutate({ type: 'dismissAutoPanel' });
  // Compares just these fields, as the state also carries the completed step and the access.
  expect(await newcomer.api.users.getFirstStepsState.query()).toMatchObject({
    closedSections: ['library', 'forum'],
    hasDismissedAutoPanel: true,
    skippedTaskIds: [],
  });
});
