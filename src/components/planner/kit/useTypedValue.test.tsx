import { act, renderHook } from '@testing-library/react';
import { expect, test } from 'vitest';

import { useTypedValue } from './useTypedValue';

/** Steps: what is typed, what somebody stores, and a save that begins and ends. */
type Step = { type: string } | { store: string } | 'save' | 'saved' | 'failed';

test.each<[string, Step[], string]>([
  ['somebody else’s change shows', [{ store: 'theirs' }], 'theirs'],
  ['but not over what was typed', [{ type: 'mine' }, { store: 'theirs' }], 'mine'],
  ['nor after a save that failed', [{ type: 'mine' }, 'save', 'failed', { store: 'theirs' }], 'mine'],
  [
    'what was typed after the save stays when the saved value comes back',
    [{ type: 'mine' }, 'save', { type: 'mine, longer' }, { store: 'mine' }, 'saved'],
    'mine, longer',
  ],
  [
    'even if it is what was there before',
    [{ type: 'mine' }, 'save', { type: 'old' }, { store: 'mine' }, 'saved'],
    'old',
  ],
  [
    'a saved value stays while the page still knows the former one',
    [{ type: 'mine' }, 'save', 'saved'],
    'mine',
  ],
  [
    'once saved, it follows others again',
    [{ type: 'mine' }, 'save', { store: 'mine' }, 'saved', { store: 'theirs' }],
    'theirs',
  ],
  ['it shows what the backend made of it', [{ type: '45.5' }, 'save', { store: '46' }, 'saved'], '46'],
])('%s', async (_rule, steps, shown) => {
  const { result, rerender } = renderHook(({ stored }) => useTypedValue(stored), {
    initialProps: { stored: 'old' },
  });
  let end = (_isSaved: boolean) => {};
  for (const step of steps) {
    await act(async () => {
      if (step === 'save') void result.current.save(() => new Promise((resolve) => (end = resolve)));
      else if (step === 'saved' || step === 'failed') end(step === 'saved');
      else if ('type' in step) result.current.setTyped(step.type);
      else rerender({ stored: step.store });
    });
  }
  expect(result.current.typed).toBe(shown);
});
