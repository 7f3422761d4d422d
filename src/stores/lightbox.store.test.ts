import { expect, test } from 'vitest';

import { useLightboxStore } from './lightbox.store';

const A = { url: '/a.png', alt: 'A' };
const B = { url: '/b.png', alt: 'B' };

test('another image takes the place of the open one, and stays behind until closing has ended', () => {
  const { openModal, closeModal } = useLightboxStore.getState();
  const state = () => useLightboxStore.getState().modalState;

  openModal(A);
  openModal(B);
  expect(state()).toEqual({ isOpened: true, image: B });
  closeModal();
  expect(state()).toEqual({ isOpened: false, lastImage: B });
  closeModal();
  expect(state()).toEqual({ isOpened: false });
});
