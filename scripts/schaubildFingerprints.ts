import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { basename, resolve } from 'node:path';

const packageFolder = resolve(import.meta.dirname, '../packages/schaubilder/src');

/** By these the page tells versions of a diagram apart. */
export function schaubildFingerprints() {
  const diagrams = filesIn('diagrams').map((file) => [basename(file, '.tsx'), fingerprint(file)]);
  return { blocks: fingerprint(...filesIn('kit')), diagrams: Object.fromEntries(diagrams) as object };
}

function filesIn(folder: string) {
  return readdirSync(resolve(packageFolder, folder))
    .filter((name) => !name.includes('.test.'))
    .toSorted()
    .map((name) => resolve(packageFolder, folder, name));
}

function fingerprint(...files: string[]) {
  const hash = createHash('sha256');
  for (const file of files) hash.update(readFileSync(file));
  return hash.digest('hex');
}
