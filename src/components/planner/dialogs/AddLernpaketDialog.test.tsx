/*
 * Checks that Escape in a package form with an entry asks before it closes, and that both answers
 * do what they say. The dialog is opened through the UI store, with the host of the confirm dialog
 * rendered next to it.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { ConfirmDialogHost } from '@veltrana/design-system/confirm-dialog';
import { planOf } from '@veltrana/shared/planner/samplePlan.testing';
import { expect, test } from 'vitest';

import { getLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { providePlanner } from '../planner.testing';
import { LernplanerDialogHost } from './LernplanerDialogHost';

const show = providePlanner();

test('Escape takes no entries along without asking', async () => {
  show(planOf([]), () => (
    <>
      <LernplanerDialogHost />
      <ConfirmDialogHost />
    </>
  ));
  act(() => getLernplanerUiActions().openDialog('lernpaketHinzufuegen', { lernzielId: 'zivilrecht' }));
  fireEvent.click(await screen.findByRole('button', { name: 'Aufgaben zusammenstellen' }));
  const name = screen.getByLabelText<HTMLInputElement>('Name');
  // Fired on the field, where the focus of someone typing would be; the event bubbles up from
  // there.
  const leave = () => fireEvent.keyDown(name, { key: 'Escape' });
  const answer = async (text: string) => fireEvent.click(await screen.findByRole('button', { name: text }));

  fireEvent.change(name, { target: { value: 'AG' } });
  leave();
  await answer('Weiter bearbeiten');
  // A detached input would still have the value "AG", so isConnected is needed to show that the
  // form was not mounted anew.
  expect(name.isConnected && name.value).toBe('AG');
  leave();
  await answer('Verwerfen');
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
});
