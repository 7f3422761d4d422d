/*
 * Pins which step of a task is chosen from the controls present and the step already passed, and
 * when and how a control is scrolled clear of the bars.
 */
import { expect, test } from 'vitest';

import { findFurthestHintStep, getHintScrollPlacement, isHintAnchorOffScreen } from './hints';
import { FIRST_STEPS_HINT_STEPS } from './hintSteps';

test.each<[string, string[], number | undefined, number | undefined]>([
  ['points at the first control', ['flashcard-set-create'], undefined, 0],
  ['at the furthest of several', ['flashcard-set-create', 'flashcard-set-open'], undefined, 1],
  ['at nothing once the furthest was used', ['flashcard-set-create', 'flashcard-set-open'], 1, undefined],
  ['at the next as soon as it is there', ['flashcard-set-open', 'flashcard-set-add-card'], 1, 2],
])('%s', (_rule, present, passed, expected) => {
  const steps = FIRST_STEPS_HINT_STEPS['fill-first-flashcard-set'];
  // An undefined passed takes the default of -1, so the search reaches index 0.
  const found = findFurthestHintStep(steps, ({ anchor }) => present.find((id) => id === anchor), passed);
  expect(found?.index).toBe(expected);
});

test('a control under the tab bar is scrolled so far that the hint below it fits', () => {
  const insets = { top: 56, bottom: 64 };
  // The lower limit is 844 - 64 - 96 = 684: 740 is beyond it, 640 is not.
  expect(isHintAnchorOffScreen({ top: 700, bottom: 740 }, 844, insets)).toBe(true);
  expect(isHintAnchorOffScreen({ top: 600, bottom: 640 }, 844, insets)).toBe(false);
  expect(getHintScrollPlacement({ top: 900, bottom: 940 }, 844, insets, 'bottom')).toEqual({
    block: 'center',
  });
  // Centred, this control would end at (844 + 600) / 2 = 722, beyond 684, so 64 + 96 = 160 is kept
  // free below it.
  expect(getHintScrollPlacement({ top: 100, bottom: 700 }, 844, insets, 'bottom')).toEqual({
    block: 'end',
    scrollMarginBottom: 160,
  });
});
