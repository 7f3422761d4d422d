/*
 * Feeds made-up playback positions to createMilestones and compares the reports, in order.
 */
import { expect, test } from 'vitest';

import { createMilestones } from './videoMilestones';

/**
 * Both ends count: watch(1, 5) gives 1, 2, 3, 4, 5.
 */
const watch = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => from + index);

// In the second case the step from 5 to 100 exceeds the limit, so 10 to 60 stay unreported; 119 to
// 120 then counts.
test.each([
  ['from beginning to end', watch(1, 276), ['10s', '30s', '60s', '120s', '180s', '240s']],
  ['skipping ahead counts nothing on the way', [...watch(1, 5), ...watch(100, 125)], ['120s']],
  ['twice from the beginning', [...watch(1, 31), ...watch(0, 31)], ['10s', '30s']],
])('%s', (_way, positions, expected) => {
  const reported: string[] = [];
  const { onEnded, onPlay, onTimeUpdate } = createMilestones((milestone) => reported.push(milestone));
  onPlay();
  positions.forEach(onTimeUpdate);
  onEnded();
  expect(reported).toEqual(['started', ...expected, 'completed']);
});
