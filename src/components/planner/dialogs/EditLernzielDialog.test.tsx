/*
 * Checks that the edit form of a goal counts as unsaved only while it holds a change: not on
 * opening, yes after typing, and no longer after "Abbrechen". The state is read through
 * hasUnsavedChanges, from outside the form.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { planOf } from '@veltrana/shared/planner/samplePlan.testing';
import { expect, test } from 'vitest';

import { hasUnsavedChanges } from '@/lib/unsavedChanges';
import { getLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { providePlanner } from '../planner.testing';
import { LernplanerDialogHost } from './LernplanerDialogHost';

const show = providePlanner();

test('no update reloads the page under a form, and one that was given up holds none back', async () => {
  show(planOf([]), LernplanerDialogHost);
  act(() => getLernplanerUiActions().openDialog('lernzielBearbeiten', { lernzielId: 'zivilrecht' }));
  const name = await screen.findByLabelText('Name deines Lernziels');
  // Asserted first, as a mark already set here would let the next check pass without any typing.
  expect(hasUnsavedChanges()).toBe(false);
  fireEvent.change(name, { target: { value: 'Examen' } });
  // Waited for, since the mark may follow the change event with a delay.
  await waitFor(() => expect(hasUnsavedChanges()).toBe(true));
  fireEvent.click(screen.getByRole('button', { name: 'Abbrechen' }));
  await waitFor(() => expect(hasUnsavedChanges()).toBe(false));
});
