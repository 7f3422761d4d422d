/*
 * Holds the registry against the diagram files and the images on disk, then checks which entries
 * are handed back for a status, an address and an environment.
 */
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { resolve } from 'node:path';

import { expect, test } from 'vitest';

import { resolveSchaubildEntry, SCHAUBILD_REGISTRY, type SchaubildRegistryEntry } from './schaubildRegistry';

const root = resolve(import.meta.dirname, '../../../..');

test('knows every redrawn diagram, as wide as it was drawn and with the image that it was drawn from', async () => {
  const entries = Object.entries(SCHAUBILD_REGISTRY) as [string, SchaubildRegistryEntry][];
  const files = readdirSync(resolve(root, 'packages/schaubilder/src/diagrams'));
  // Both lists are sorted and compared whole, so a file without an entry fails just as an entry
  // without a file does.
  expect(entries.map(([id]) => `${id}.tsx`).toSorted()).toEqual(files.toSorted());

  for (const [id, { designWidth, originalSha256, load }] of entries) {
    // Read without an encoding, so the hash covers the exact bytes and even a changed line ending
    // counts.
    const original = readFileSync(resolve(root, `backend/caisy/images/${id}.svg`));
    // The id stands on both sides only so that a failure names its diagram.
    expect({ id, designWidth, originalSha256 }).toEqual({
      id,
      designWidth: (await load()).designWidth,
      originalSha256: createHash('sha256').update(original).digest('hex'),
    });
  }
});

const SRC = 'https://cms/bild.svg';

test.each([
  ['built', SRC, 'localhost', true],
  ['built', SRC, 'development', true],
  ['built', SRC, 'staging', false],
  ['built', SRC, 'production', false],
  ['approved', SRC, 'production', true],
  ['approved', 'https://cms/neues-bild.svg', 'localhost', false],
  ['approved', undefined, 'localhost', false],
] as const)('%s: the diagram for %s on %s: %s', (status, src, environment, isShown) => {
  const entry = { src: SRC, status } as SchaubildRegistryEntry;
  // Compared by identity: the very entry must come back, and undefined counts as not shown.
  expect(resolveSchaubildEntry(entry, src, environment) === entry).toBe(isShown);
});
