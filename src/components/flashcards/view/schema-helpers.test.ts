import { expect, test } from 'vitest';

import { flattenSchemaSteps, formatSchemaStepNumber } from './schema-helpers';

test.each([
  [0, 1, 'B'],
  [0, 26, '27'],
  [1, 3, 'IV'],
  [1, 48, 'XLIX'],
  [2, 0, '1.'],
  [3, 2, 'c'],
  [4, 1, 'bb'],
  [5, 0, 'aaa'],
  [6, 0, '-'],
])('at depth %i the step after %i others is "%s"', (depth, nestIndex, number) => {
  expect(formatSchemaStepNumber(depth, nestIndex)).toBe(number);
});

test('steps are counted as they are read', () => {
  const steps = [{ title: 'A', subSteps: [{ title: 'I', subSteps: [] }, { title: 'II' }] }, { title: 'B' }];
  const places = flattenSchemaSteps(steps).map(({ depth, nestIndex, step }) => [
    step.title,
    depth,
    nestIndex,
  ]);
  expect(places).toEqual([
    ['A', 0, 0],
    ['I', 1, 0],
    ['II', 1, 1],
    ['B', 0, 1],
  ]);
});
