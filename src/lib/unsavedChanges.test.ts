import { expect, test } from 'vitest';

import { supportViewActions } from '@/lib/support-view/supportView.store';

import { hasUnsavedChanges, holdUnsavedChangesGuard } from './unsavedChanges';

const mayLeave = () => window.dispatchEvent(new Event('beforeunload', { cancelable: true }));

test('the browser asks until the last holder lets go', () => {
  const [form, note] = [holdUnsavedChangesGuard(), holdUnsavedChangesGuard()];
  expect([mayLeave(), hasUnsavedChanges()]).toEqual([false, true]);

  form();
  form(); // twice, as an effect's clean-up may: the note still holds
  expect([mayLeave(), hasUnsavedChanges()]).toEqual([false, true]);

  note();
  expect([mayLeave(), hasUnsavedChanges()]).toEqual([true, false]);
});

test('a support view ends without asking', () => {
  const letGo = holdUnsavedChangesGuard();
  supportViewActions.activate('gewährt');
  expect(mayLeave()).toBe(true);

  supportViewActions.clear();
  letGo();
});
