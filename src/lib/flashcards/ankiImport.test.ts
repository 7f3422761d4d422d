import { expect, test, vi } from 'vitest';

import { hasUnsavedChanges } from '../unsavedChanges';
import { importAnkiPackage } from './ankiImport';

test('nobody closes the page unasked while a package is on its way', async () => {
  const isHeld: boolean[] = [];
  vi.stubGlobal('fetch', async () => {
    isHeld.push(hasUnsavedChanges());
    throw new TypeError('Failed to fetch');
  });

  await importAnkiPackage(new File(['cards'], 'Strafrecht.apkg'));
  isHeld.push(hasUnsavedChanges());
  expect(isHeld).toEqual([true, false]);
});
