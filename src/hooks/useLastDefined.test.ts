/*
 * Feeds values to `useLastDefined` one render after another and collects what it returns.
 */
import { renderHook } from '@testing-library/react';
import { expect, test } from 'vitest';

import { useLastDefined } from './useLastDefined';

test('a gap shows what was there before it', () => {
  type Value = string | null | undefined;
  const { result, rerender } = renderHook(({ value }) => useLastDefined(value), {
    initialProps: { value: 'A' as Value },
  });
  // The second gap shows null, not 'A', since null counts as a given value.
  const shown = [undefined, null, undefined, 'B'].map((value) => {
    rerender({ value });
    return result.current;
  });
  expect(shown).toEqual(['A', null, null, 'B']);
});
