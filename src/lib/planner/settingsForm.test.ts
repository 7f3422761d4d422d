import { appointmentOf, planOf, taskOf } from '@veltrana/shared/planner/samplePlan.testing';
import { toLernplanerView } from '@veltrana/shared/planner/view';
import { expect, test } from 'vitest';

import { countAffectedDays, sameSettingsForm } from './settingsForm';

const form = { learnDays: [1, 3], minutesPerWeekday: { 1: 60, 3: 90 }, timeZone: 'Europe/Berlin' };

test.each([
  ['the days in another order', { learnDays: [3, 1] }, true],
  ['minutes of a day without study', { minutesPerWeekday: { 1: 60, 3: 90, 7: 30 } }, true],
  ['another time on a study day', { minutesPerWeekday: { 1: 60, 3: 120 } }, false],
  ['a day less', { learnDays: [1] }, false],
  ['another zone', { timeZone: 'UTC' }, false],
])('%s: nothing to save is %s', (_case, changes, isSame) => {
  expect(sameSettingsForm(form, { ...form, ...changes })).toBe(isSame);
});

const MONDAY = '2026-02-02';
test.each([
  ['an open task', [taskOf('a', { day: MONDAY })], {}, 1],
  ['an appointment', [appointmentOf('a', '09:00', '10:00', { day: MONDAY })], {}, 0],
  ['a time of its own', [taskOf('a', { day: MONDAY })], { [MONDAY]: 60 }, 0],
  ['a task that was missed a week ago', [taskOf('a', { day: '2026-01-26' })], {}, 0],
])('a Monday with %s, once Mondays are free', (_case, tasks, dayOverrides, count) => {
  const plan = planOf(tasks);
  const view = toLernplanerView({ ...plan, einstellungen: { ...plan.einstellungen, dayOverrides } }, MONDAY);
  expect(countAffectedDays(view, { ...form, learnDays: [3] }, [1, 3])).toBe(count);
});
