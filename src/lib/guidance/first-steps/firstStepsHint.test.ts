/*
 * Checks that a mark made of several anchors matches the selector of each, and that absent or
 * disabled anchors yield no attribute.
 */
import { expect, test } from 'vitest';

import { buildFirstStepsHintSelector, firstStepsHint } from './firstStepsHint';

test('a control can be pointed at by each of its anchors', () => {
  const button = document.createElement('button');
  const marks = firstStepsHint(['flashcard-create', 'flashcard-set-add-card', false]);
  Object.entries(marks).forEach(([name, value]) => button.setAttribute(name, value));

  expect(button.matches(buildFirstStepsHintSelector('flashcard-create'))).toBe(true);
  expect(button.matches(buildFirstStepsHintSelector('flashcard-set-add-card'))).toBe(true);
  // The selector's ~= compares whole words between spaces, so the shared beginning flashcard-set-
  // is not enough to match.
  expect(button.matches(buildFirstStepsHintSelector('flashcard-set-create'))).toBe(false);
});

test.each([
  ['no anchor', firstStepsHint([false, undefined])],
  ['an anchor that is turned off', firstStepsHint('forum-ask', false)],
])('%s leaves no empty mark', (_, marks) => expect(marks).toEqual({}));
