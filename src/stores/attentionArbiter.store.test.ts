import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { getAttentionArbiterActions, useAttentionArbiterStore } from './attentionArbiter.store';

const { deliver, noteTyping, setShown, setWanted, wake } = getAttentionArbiterActions();
const granted = () => useAttentionArbiterStore.getState().granted;

beforeEach(() => void vi.useFakeTimers({ now: 0 }));
afterEach(() => useAttentionArbiterStore.setState(useAttentionArbiterStore.getInitialState(), true));

/** What happens at which second, and who shows at which. */
test.each<[string, Record<number, () => void>, Record<number, string[]>]>([
  ['a badge shows at once', { 0: () => setWanted('new-badge', true) }, { 0: ['new-badge'] }],
  [
    'a badge takes no keyboard off the screen',
    {
      0: () => setShown('screen-keyboard', true),
      1: () => setWanted('new-badge', true),
      9: () => setShown('screen-keyboard', false),
    },
    { 1: [], 8: [], 9: ['new-badge'] },
  ],
  [
    'a badge covers no dialog in which somebody writes',
    {
      0: () => setShown('form-dialog', true),
      1: () => setWanted('new-badge', true),
      9: () => setShown('form-dialog', false),
    },
    { 1: [], 8: [], 9: ['new-badge'] },
  ],
  [
    'a system message waits half a minute after the last dialog',
    {
      0: () => setWanted('system-message', true),
      10: () => setShown('dialog', true),
      20: () => setShown('dialog', false),
    },
    { 30: [], 49: [], 50: ['system-message'] },
  ],
  [
    'a dialog takes the place of a system message, which comes back later',
    {
      0: () => setWanted('system-message', true),
      40: () => setShown('dialog', true),
      50: () => setShown('dialog', false),
    },
    { 39: ['system-message'], 40: [], 79: [], 80: ['system-message'] },
  ],
  [
    'the tour waits until nobody types',
    {
      0: () => {
        setWanted('app-tour', true);
        noteTyping();
      },
      2: noteTyping,
      4: noteTyping,
      5: noteTyping,
    },
    { 7: [], 8: ['app-tour'] },
  ],
  [
    'the first steps leave a text alone while it has the focus, and whoever has just written in it',
    {
      0: () => {
        setWanted('first-steps-panel', true);
        setShown('focused-text', true);
      },
      20: noteTyping,
      40: () => setShown('focused-text', false),
    },
    { 1: [], 39: [], 49: [], 50: ['first-steps-panel'] },
  ],
  [
    'what shows already stays when somebody types',
    { 0: () => setWanted('first-steps-panel', true), 2: noteTyping },
    { 1: ['first-steps-panel'], 2: ['first-steps-panel'] },
  ],
  [
    'of all that want to show, only the first does',
    {
      0: () => {
        setWanted('first-steps-panel', true);
        setWanted('app-tour', true);
      },
      4: () => setWanted('new-badge', true),
      5: () => setWanted('new-badge', false),
    },
    { 1: ['app-tour'], 4: ['new-badge'], 5: [], 6: ['app-tour'] },
  ],
])('%s', (_rule, events, expected) => {
  for (let second = 0; second <= 80; second++) {
    vi.setSystemTime(second * 1_000);
    const { nextCheckAt } = useAttentionArbiterStore.getState();
    if (nextCheckAt !== null && nextCheckAt <= Date.now()) wake();
    events[second]?.();
    if (expected[second]) expect([second, granted()]).toEqual([second, expected[second]]);
  }
});

test('a timer that fires a little early is on time', () => {
  setWanted('app-tour', true);
  vi.setSystemTime(998);
  wake();
  expect(granted()).toEqual(['app-tour']);
});

test('each grant is delivered once', () => {
  expect(deliver('new-badge')).toBe(false);
  setWanted('new-badge', true);
  expect([deliver('new-badge'), deliver('new-badge')]).toEqual([true, false]);
  setShown('tour-step', true);
  setShown('tour-step', false);
  expect(deliver('new-badge')).toBe(true);
});
