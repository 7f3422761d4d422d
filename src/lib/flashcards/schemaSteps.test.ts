import { expect, test } from 'vitest';

import { buildStepDropSlots, flattenStepsForDrag, moveSchemaStep, type StepPath } from './schemaSteps';

type Step = { title: string; subSteps?: Step[] };

/** "A(B C) D" as steps. */
function stepsOf(outline: string): Step[] {
  const lists: Step[][] = [[]];
  for (const sign of outline.replaceAll(' ', '')) {
    if (sign === '(') lists.push((lists.at(-1)!.at(-1)!.subSteps = []));
    else if (sign === ')') lists.pop();
    else lists.at(-1)!.push({ title: sign });
  }
  return lists[0]!;
}

const outlineOf = (steps: Step[]): string =>
  steps
    .map(({ subSteps = [], title }) => (subSteps.length > 0 ? `${title}(${outlineOf(subSteps)})` : title))
    .join(' ');

test.each<[string, string, StepPath, StepPath, number, string | undefined]>([
  ['down its list', 'A B C', [0], [], 2, 'B C A'],
  ['up its list', 'A B C', [2], [], 0, 'C A B'],
  ['with all below it', 'A B(C D)', [1], [0], 0, 'A(B(C D))'],
  ['below one that comes after it', 'A B(C)', [0], [1], 1, 'B(C A)'],
  ['out to the top', 'A(B(C))', [0, 0, 0], [], 0, 'C A(B)'],
  ['not where it stands', 'A B', [1], [], 1, undefined],
  ['not into itself', 'A(B)', [0], [0, 0], 0, undefined],
  ['not past the end', 'A B', [0], [], 2, undefined],
  ['not below one that is gone', 'A B', [0], [4], 0, undefined],
  ['not too deep', 'A(B(C(D(E(F))))) G(H)', [1], [0, 0, 0, 0, 0], 0, undefined],
  ['to the last level', 'A(B(C(D(E(F))))) G', [1], [0, 0, 0, 0, 0], 1, 'A(B(C(D(E(F G)))))'],
])('a step moves %s', (_case, outline, from, parentPath, index, moved) => {
  const steps = stepsOf(outline);
  const result = moveSchemaStep(steps, from, parentPath, index);
  expect(result && outlineOf(result)).toBe(moved);
  expect(outlineOf(steps)).toBe(outlineOf(stepsOf(outline)));
});

test('between two rows a step may lie as deep as either of them, or one deeper than the upper one', () => {
  const steps = stepsOf('A(B C) D E');
  const rows = flattenStepsForDrag(steps, [1]); // D is dragged
  expect(rows.map(({ path }) => path.join('.'))).toEqual(['0', '0.0', '0.1', '2']);

  const gaps = buildStepDropSlots(rows, 0);
  expect(gaps.map(({ depths }) => depths)).toEqual([[0], [1], [1, 2], [0, 1, 2], [0, 1]]);
  expect(gaps[3]!.slotAt(0)).toEqual({ parentPath: [], index: 1 });
  expect(gaps[3]!.slotAt(1)).toEqual({ parentPath: [0], index: 2 });
  expect(gaps[3]!.slotAt(2)).toEqual({ parentPath: [0, 1], index: 0 });

  const dropsOf = (subtreeDepth: number) =>
    buildStepDropSlots(rows, subtreeDepth).map(({ depths }) => depths);
  expect(dropsOf(5)).toEqual([[0], [], [], [0], [0]]);
});
