/*
 * Checks the CMS image by the attributes of the rendered element: its alternative text, the widths
 * offered to the browser, the space reserved for it, the enlarged view and the report for a
 * missing address. The enlarged view is observed through its global store, which keeps its state
 * from one step to the next.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { useLightboxStore } from '@/stores/lightbox.store';

import { CaisyImageV2 } from './CaisyImageV2';

/**
 * Hoisted together with the mock below, which runs before the imports.
 */
const reportError = vi.hoisted(() => vi.fn());
vi.mock('@/lib/logger', () => ({ reportError }));

const asset = { id: 'a1', src: 'https://cms/bild.png', width: 1200, height: 800, title: 'Besitz' };
/**
 * Looked up anew on each call, so it gives the current element after a rerender.
 */
const image = () => document.querySelector('img')!;

// The rows follow the order of precedence: an explicit alt, even an empty one for decoration, then
// the description, then the title, then a fixed phrase. An empty description counts as missing.
test.each([
  [{ alt: '', caisyAsset: { ...asset, description: 'Wer besitzt?' } }, ''],
  [{ caisyAsset: { ...asset, description: 'Wer besitzt?' } }, 'Wer besitzt?'],
  [{ caisyAsset: { ...asset, description: '' } }, 'Besitz'],
  [{ caisyAsset: { src: asset.src } }, 'Keine Beschreibung vorhanden'],
])('says what it shows: %o', (props, expected) => {
  render(<CaisyImageV2 {...props} />);
  expect(image().alt).toBe(expected);
});

test('lets the browser choose a width, and keeps the place of an image that has not loaded', () => {
  const { rerender } = render(<CaisyImageV2 caisyAsset={asset} sizes="48px" />);

  expect(image().srcset).toMatch(
    /^https:\/\/cms\/bild\.png\?w=64 64w, https:\/\/cms\/bild\.png\?w=128 128w, /,
  );
  expect(image()).toMatchObject({ src: asset.src, sizes: '48px', loading: 'lazy' });
  // With "auto" the ratio of 1200 to 800 holds the place only until the image has loaded and its
  // own ratio takes over.
  expect(image().style.aspectRatio).toBe('auto 1200 / 800');

  // An image that fills its parent takes its size from there, so no ratio may remain; priority
  // turns lazy loading off.
  rerender(<CaisyImageV2 caisyAsset={asset} fill priority />);
  expect(image().style.aspectRatio).toBe('');
  expect(image().style.position).toBe('absolute');
  expect(image().loading).toBe('eager');
});

test('opens enlarged by click and by key, but only where it may', () => {
  const { rerender } = render(<CaisyImageV2 caisyAsset={asset} />);
  fireEvent.click(image());
  // A click without permission to enlarge must leave the store untouched.
  expect(useLightboxStore.getState().modalState.isOpened).toBe(false);

  rerender(<CaisyImageV2 caisyAsset={asset} withLightbox />);
  const opened = { image: { alt: 'Besitz', url: asset.src, width: 1200, height: 800 }, isOpened: true };
  fireEvent.click(screen.getByRole('button', { name: 'Besitz' }));
  expect(useLightboxStore.getState().modalState).toEqual(opened);

  // Closed in between, or the check after the key press would pass on what the click had left
  // behind.
  useLightboxStore.getState().closeModal();
  fireEvent.keyDown(image(), { key: 'Enter' });
  expect(useLightboxStore.getState().modalState).toEqual(opened);
});

test('shows nothing without an address, and reports it', () => {
  render(<CaisyImageV2 caisyAsset={{ title: 'Besitz' }} />);
  expect(document.querySelector('img')).toBeNull();
  // Errors are compared by their message here; the asset has no id, so the report says "unknown".
  expect(reportError).toHaveBeenCalledWith(new Error('Caisy image without src'), {
    operation: 'caisyImage.render',
    contentType: 'Asset',
    contentId: 'unknown',
  });
});
