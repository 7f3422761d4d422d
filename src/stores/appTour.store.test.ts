/*
 * Checks how the tour's store begins, postpones and ends a tour. The tests share one store, which
 * is reset after each.
 */
import { afterEach, expect, test, vi } from 'vitest';

import {
  getAppTourActions,
  handleAppTourLeftHome,
  isAppTourPostponed,
  registerAppTourStartPreparer,
  startAppTourReplay,
  useAppTourStore,
} from './appTour.store';

const { start } = getAppTourActions();

afterEach(() => useAppTourStore.reset());

test('whoever leaves a first run is asked again the next day, and nobody else is kept waiting', () => {
  // Only Date is faked and stands still, so promises run as usual.
  vi.useFakeTimers({ toFake: ['Date'] });
  start(false);
  expect(handleAppTourLeftHome('/dashboard/', 'jonas')).toBeUndefined();
  expect(handleAppTourLeftHome('/library', 'jonas')).toMatchObject({ isReplay: false, stepIndex: 0 });
  expect(['jonas', 'lena'].map(isAppTourPostponed)).toEqual([true, false]);
  // Exactly the end of the postponement: it must lie after now to count, so it is over.
  vi.setSystemTime(Date.now() + 24 * 60 * 60 * 1_000);
  expect(isAppTourPostponed('jonas')).toBe(false);
});

test('leaving a replay ends it', () => {
  start(true);
  expect(handleAppTourLeftHome('/library', 'jonas')).toMatchObject({ isReplay: true });
  expect(isAppTourPostponed('jonas')).toBe(false);
  expect(useAppTourStore.getState().stepIndex).toBeNull();
});

test('a replay waits until the dashboard is there, begins once, and not at all elsewhere', async () => {
  const forget = registerAppTourStartPreparer(async () => false);
  await startAppTourReplay();
  expect(useAppTourStore.getState().stepIndex).toBeNull();
  // The preparer is kept outside the store, where a reset doesn't reach it.
  forget();

  registerAppTourStartPreparer(async () => true);
  forget(); // of the one before: no effect
  // Both pass the first check before either has started; the check after the preparer stops the
  // second.
  const requests = [startAppTourReplay(), startAppTourReplay()];
  await requests[0];
  getAppTourActions().goTo(3, 'desktop');
  await requests[1];
  expect(useAppTourStore.getState()).toMatchObject({ isReplay: true, stepIndex: 3 });
});
