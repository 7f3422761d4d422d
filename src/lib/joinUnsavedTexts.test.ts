/*
 * Checks that joinUnsavedTexts merges the old place's entries into the new one and that a second
 * run changes nothing.
 */
import { expect, test } from 'vitest';

import { joinUnsavedTexts } from './joinUnsavedTexts';
import { unsavedTexts } from './unsavedTexts';

test('what an earlier version has kept apart comes together, once', () => {
  unsavedTexts.keep('goal', () => ({ name: 'Examen' }));
  unsavedTexts.keep('goal-contents', () => ({ text: { step: 2 } }));
  const join = () => joinUnsavedTexts('goal', 'goal-contents', ({ text }: { text: object }) => text);

  join();
  expect(unsavedTexts.read('goal')).toEqual({ name: 'Examen', step: 2 });
  unsavedTexts.drop('goal');
  // The old place is empty by now, so the dropped goal does not come back.
  join();
  expect(unsavedTexts.read('goal')).toBeUndefined();
});
