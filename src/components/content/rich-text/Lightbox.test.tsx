/*
 * Opens the lightbox through its store and checks that only a click outside the picture closes it.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';

import { useLightboxStore } from '@/stores/lightbox.store';

import { Lightbox } from './Lightbox';

test('a click beside the enlarged picture closes it, one on the picture does not', async () => {
  render(<Lightbox />);
  useLightboxStore.getState().openModal({ url: '/schema.png', alt: '' });

  // The empty alt makes the dialog fall back to the title 'Bild', the name it is found by here.
  const dialog = await screen.findByRole('dialog', { name: 'Bild' });
  fireEvent.click(dialog.querySelector('img')!);
  expect(useLightboxStore.getState().modalState.isOpened).toBe(true);
  fireEvent.click(dialog);
  expect(useLightboxStore.getState().modalState.isOpened).toBe(false);
});
