import { readdirSync } from 'node:fs';
import { resolve } from 'node:path';

import { buildProgram } from './build';
import { ensureChromium } from './chromium';
import { stopAllOnExit } from './processes';

type Figure = { name: string; value: string; goal?: string };

/** Runs the benchmarks whose name contains one of the words given, or all, and prints their figures. */
export default async function bench(words: string[]) {
  const stop = stopAllOnExit();
  ensureChromium();
  if (!(await buildProgram())) return stop(1);
  const folder = resolve(import.meta.dirname, '../bench');
  const files = readdirSync(folder)
    .filter((file) => file.endsWith('.bench.ts'))
    .filter((file) => words.length === 0 || words.some((word) => file.includes(word)));

  for (const file of files) {
    console.log(`\n${file.replace('.bench.ts', '')}`);
    const { default: measure } = (await import(resolve(folder, file))) as {
      default: () => Promise<Figure[]>;
    };
    for (const { name, value, goal } of await measure()) {
      console.log(`  ${name.padEnd(64)} ${value.padStart(12)}${goal ? `   goal ${goal}` : ''}`);
    }
  }
  await stop(0);
}
