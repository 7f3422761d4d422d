/*
 * Checks images inside CMS texts and the diagrams that can replace them: the file name of a
 * download, when a button or figure is left out, and what happens when a diagram loads, is shared
 * or fails. The first tests go through the asset block; the later ones render the diagram block
 * directly with a loader of their own, so they don't depend on the registry.
 */
import { cleanup, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { TooltipProvider } from '@veltrana/design-system/tooltip';
import type { ReactNode } from 'react';
import { afterEach, expect, test, vi } from 'vitest';

import { SchaubildBlock } from '../schaubild/SchaubildBlock';
import type { SchaubildRegistryEntry } from '../schaubild/schaubildRegistry';
import { AssetBlock } from './AssetBlock';

/**
 * Mocks are hoisted above the imports, so the function they refer to has to be hoisted as well.
 */
const reportError = vi.hoisted(() => vi.fn());
vi.mock('@/lib/logger', () => ({ reportError }));

/**
 * Its calls are not cleared between tests, which is why the check below looks at the last call
 * only.
 */
const downloadFile = vi.fn();
/**
 * The extension is in capitals on purpose: the saved name is expected to end in small letters.
 */
const ASSET = { id: 'a1', src: 'https://cms/Bild.PNG', title: 'Übersicht' };

const show = (content: ReactNode) => render(<TooltipProvider>{content}</TooltipProvider>);

afterEach(() => {
  // The desktop bridge is a global; left in place, it would change how later tests download.
  delete window.veltranaDesktop;
  reportError.mockClear();
});

// The second row has an empty title, which counts as none, so the file is named "bild" instead.
test.each([
  [ASSET, 'Übersicht.png'],
  [{ ...ASSET, title: '' }, 'bild.png'],
])('saves an image under its title: %o', async (asset, fileName) => {
  window.veltranaDesktop = { downloadFile } as unknown as typeof window.veltranaDesktop;
  show(<AssetBlock asset={asset} />);
  await userEvent.click(screen.getByRole('button', { name: 'Bild herunterladen' }));
  expect(downloadFile).toHaveBeenLastCalledWith(ASSET.src, fileName);
});

test('offers no download where there is to be none, and shows nothing without an address', () => {
  show(<AssetBlock asset={ASSET} downloadable={false} />);
  // The one button left is the image itself, named by its title, which opens it enlarged.
  expect(screen.getAllByRole('button')).toEqual([screen.getByRole('button', { name: 'Übersicht' })]);

  // Removes the first block, whose figure would otherwise still be found in the document.
  cleanup();
  show(<AssetBlock asset={{ id: 'a1' }} />);
  expect(document.querySelector('figure')).toBeNull();
});

/**
 * Takes the same address as the image shown, an approved status and placeholder fingerprints; only
 * the loader differs between tests.
 */
function entryOf(load: SchaubildRegistryEntry['load']): SchaubildRegistryEntry {
  const fingerprints = { diagramSha256: 'd', blocksSha256: 'b', originalSha256: 'o' };
  return { src: ASSET.src, status: 'approved', designWidth: 600, ...fingerprints, load };
}

function Block({ assetId, load }: { assetId: string; load: SchaubildRegistryEntry['load'] }) {
  return (
    <SchaubildBlock
      assetId={assetId}
      entry={entryOf(load)}
      label="Wer besitzt?"
      original={<img src={ASSET.src} alt="Original" />}
    />
  );
}

test('two blocks of a diagram load it once', async () => {
  // Resolves to what a dynamic import would give: the component as default export, with its design
  // width beside it.
  const load = vi.fn(() => Promise.resolve({ default: () => <p>Nachbau</p>, designWidth: 600 }));
  show(
    <>
      <Block assetId="good" load={load} />
      <Block assetId="good" load={load} />
    </>,
  );
  expect(await screen.findAllByText('Nachbau')).toHaveLength(2);
  // Both blocks show the diagram, yet the second has to reuse the load of the first.
  expect(load).toHaveBeenCalledTimes(1);
});

test('shows the image when the diagram fails, reports it, and tries another diagram again', async () => {
  const silenced = vi.spyOn(console, 'error').mockReturnValue(); // React tells of the error as well
  const missing = new Error('Failed to fetch dynamically imported module');
  const { rerender } = render(<Block assetId="gone" load={() => Promise.reject(missing)} />);

  expect(await screen.findByRole('img', { name: 'Original' })).toBeTruthy();
  // Compares the complete list of calls, so a second report of the same failure would fail the
  // test too.
  expect(reportError.mock.calls).toEqual([
    [
      missing,
      {
        operation: 'schaubild.render',
        component: 'SchaubildRebuild',
        contentId: 'gone',
        origin: 'component',
      },
    ],
  ]);

  const load = () => Promise.resolve({ default: () => <p>Nachbau</p>, designWidth: 600 });
  // Keeps the mounted block and changes only its props, so the failure of the first diagram must
  // not stick to the next.
  rerender(<Block assetId="another" load={load} />);
  expect(await screen.findByText('Nachbau')).toBeTruthy();
  silenced.mockRestore();
});
