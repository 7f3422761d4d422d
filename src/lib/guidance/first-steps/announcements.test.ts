import type { FirstStepsTaskId } from '@veltrana/shared/guidance/firstSteps';
import type { FirstStepsState } from '@veltrana/shared/guidance/firstStepsState';
import { expect, test } from 'vitest';

import { buildFirstStepsAnnouncements } from './announcements';

const stateWith = (done: FirstStepsTaskId[], choices: Partial<FirstStepsState> = {}): FirstStepsState => ({
  autoOpenedSections: [],
  closedSections: [],
  hasDismissedAutoPanel: false,
  skippedTaskIds: [],
  access: { llmFeedback: true },
  taskStatuses: done.map((taskId) => ({ taskId, status: 'completed', source: 'live' })),
  ...choices,
});

const ASK = 'ask-first-forum-question';
const KEEP = 'bookmark-first-forum-question';

test.each<[string, FirstStepsTaskId[], FirstStepsState, string[]]>([
  ['one task of two', [ASK], stateWith([ASK]), [`${ASK} 1/2`]],
  [
    'the last of two at once completes the section',
    [ASK, KEEP],
    stateWith([ASK, KEEP]),
    [`${KEEP} 1/2`, `${ASK} 2/2 complete`],
  ],
  ['a skipped task was counted already', [ASK], stateWith([ASK], { skippedTaskIds: [ASK] }), [`${ASK} 1/2`]],
  [
    'and completes nothing that was complete',
    [ASK],
    stateWith([ASK, KEEP], { skippedTaskIds: [ASK] }),
    [`${ASK} 2/2`],
  ],
  ['a closed section is silent', [ASK], stateWith([ASK], { closedSections: ['forum'] }), []],
])('%s', (_case, newIds, state, expected) => {
  const told = buildFirstStepsAnnouncements(newIds, state).map(
    ({ completesSection, done, taskId, total }) =>
      `${taskId} ${done}/${total}${completesSection ? ' complete' : ''}`,
  );
  expect(told).toEqual(expected);
});
