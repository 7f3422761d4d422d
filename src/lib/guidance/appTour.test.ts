import { expect, test } from 'vitest';

import { type AppTourLayout, getAppTourSteps, mapAppTourStepIndex, shouldAutoStartAppTour } from './appTour';

test.each<[from: AppTourLayout, id: string, shownAs: string]>([
  ['desktop', 'library', 'library'],
  ['desktop', 'forum', 'more'],
  ['desktop', 'lernplaner', 'more'],
  ['desktop', 'personal_space', 'more'],
  ['phone', 'more', 'forum'],
  ['phone', 'learning_paths', 'learning_paths'],
])('a window that changes its layout goes on from %s’s %s with %s', (from, id, shownAs) => {
  const to = from === 'desktop' ? 'phone' : 'desktop';
  const index = getAppTourSteps(from).findIndex((step) => step.id === id);
  expect(getAppTourSteps(to)[mapAppTourStepIndex(index, from, to)]?.id).toBe(shownAs);
});

test('a place beyond the list is its last one', () => {
  expect(mapAppTourStepIndex(99, 'desktop', 'phone')).toBe(5);
});

const READY = {
  isOnHome: true,
  hasSeenAppTour: false,
  hasStarted: false,
  isPostponed: false,
  isBlocked: false,
  isSupportView: false,
  isWelcomedByVideo: false,
};

test('it begins by itself only on the dashboard, and where nothing speaks against it', () => {
  expect(shouldAutoStartAppTour(READY)).toBe(true);
  for (const [name, value] of Object.entries(READY))
    expect([name, shouldAutoStartAppTour({ ...READY, [name]: !value })]).toEqual([name, false]);
});
