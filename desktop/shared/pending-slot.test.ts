/*
 * Checks that a slot gives out its newest item once and within its lifetime.
 */
import { expect, test } from 'vitest';

import { createPendingSlot } from './pending-slot';

test('the newest waits, once and not for ever', () => {
  const slot = createPendingSlot<string>(1000);
  expect(slot.take(0)).toBeNull();

  slot.park('first', 0);
  slot.park('second', 500);
  // 1499 - 500 is 999, just below 1000.
  expect(slot.take(1499)).toBe('second');
  expect(slot.take(1499)).toBeNull();

  slot.park('late', 0);
  expect(slot.take(1000)).toBeNull();
  // The expired take emptied the slot too.
  expect(slot.take(0)).toBeNull();

  slot.park('dropped', 0);
  slot.clear();
  expect(slot.take(0)).toBeNull();
});
