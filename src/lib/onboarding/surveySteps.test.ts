/*
 * Tests the survey's rules without rendering: when a step may be left, how semester and stage
 * replace each other, and how saved answers return.
 */
import { expect, test } from 'vitest';

import { canLeaveStep, chooseSemester, chooseStudyStage, startSurvey } from './surveySteps';

/**
 * The semester is still null here, so the first step stays shut.
 */
const student = { ...startSurvey(null), university: 'Bucerius Law School' };

test.each([
  ['a university alone is not enough', student, false],
  ['a semester is', { ...student, ...chooseSemester(3) }, true],
  ['so is a stage without one', { ...student, ...chooseStudyStage('sonstiges') }, true],
  ['and a saved answer from the traineeship', { ...student, semester: 0 }, true],
])('the first step: %s', (_rule, answers, expected) => {
  // A semester of 0 counts as an answer, because the gate compares with null.
  expect(canLeaveStep(0, answers)).toBe(expected);
});

test('a semester takes the stage away, and the other way round', () => {
  const trainee = { ...student, ...chooseStudyStage('referendariat') };
  expect(trainee).toMatchObject({ semester: 0, studyStage: 'referendariat' });
  // The explicit undefined matters: without that key, the spread would keep the old stage.
  expect({ ...trainee, ...chooseSemester(5) }).toMatchObject({ semester: 5, studyStage: undefined });
});

test('what was saved comes back, also what no step asks for', () => {
  const saved = { lawAreas: ['Steuerrecht'], referralSource: 'Zeitung', university: '' };
  expect(startSurvey(saved)).toMatchObject(saved);
  // Step 3 asks just for a non-empty source, so "Zeitung" passes although it is no option.
  expect(canLeaveStep(3, startSurvey(saved))).toBe(true);
});
