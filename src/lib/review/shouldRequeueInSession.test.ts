import { expect, test } from 'vitest';

import { shouldRequeueInSession } from './shouldRequeueInSession';

const at = (time: string) => new Date(`2025-03-10T${time}`);

test.each([
  ['in ten minutes', at('10:10'), false, at('10:00'), true],
  ['after the learning day has ended', at('04:05'), false, at('03:55'), false],
  ['past midnight, but still this learning day', at('03:59'), false, at('03:50'), true],
  ['tomorrow', new Date('2025-03-11T10:00'), false, at('10:00'), false],
  ['in ten minutes, though graded elsewhere meanwhile', at('10:10'), true, at('10:00'), false],
])('a card that is due %s', (_when, due, isSkipped, now, comesBack) => {
  expect(shouldRequeueInSession(due, isSkipped, now)).toBe(comesBack);
});
