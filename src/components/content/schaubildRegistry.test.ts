/*
 * Loads every registered diagram and compares its own width with the registered one. The expected
 * count has to change along with the registry.
 */
import { expect, test } from 'vitest';

import { SCHAUBILD_REGISTRY } from './schaubildRegistry';

test('every diagram of the registry is there, and as wide as the registry says', async () => {
  const entries = Object.entries(SCHAUBILD_REGISTRY);
  expect(entries).toHaveLength(17);

  for (const [assetId, entry] of entries) {
    expect({ assetId, designWidth: (await entry?.load())?.designWidth }).toEqual({
      assetId,
      designWidth: entry?.designWidth,
    });
  }
});
