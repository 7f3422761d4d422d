import { expect, test } from 'vitest';

import { hasUnsavedChanges, holdUnsavedChangesGuard } from './unsavedChanges';

test('the browser asks until the last holder lets go', () => {
  const mayLeave = () => window.dispatchEvent(new Event('beforeunload', { cancelable: true }));
  const [form, note] = [holdUnsavedChangesGuard(), holdUnsavedChangesGuard()];
  expect([mayLeave(), hasUnsavedChanges()]).toEqual([false, true]);

  form();
  form(); // twice, as an effect's clean-up may: the note still holds
  expect([mayLeave(), hasUnsavedChanges()]).toEqual([false, true]);

  note();
  expect([mayLeave(), hasUnsavedChanges()]).toEqual([true, false]);
});
