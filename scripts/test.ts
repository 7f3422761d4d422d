import { readFileSync, rmSync } from 'node:fs';

import { buildProgram } from './build';
import { ensureChromium } from './chromium';
import { ended, startProcess, stopAllOnExit } from './processes';

const REPORTS = { unit: 'node_modules/.vitest/unit.json', program: 'node_modules/.vitest/program.json' };

/** Every check that has to hold before a change lands. The program is driven only when the quick ones do. */
export default async function test() {
  const stop = stopAllOnExit();
  ensureChromium();
  Object.values(REPORTS).forEach((report) => rmSync(report, { force: true }));

  const quick = await Promise.all([
    check('format', () => quietly('oxfmt', '--check')),
    check('lint', () => quietly('oxlint', '--type-aware', '--quiet')),
    check('types of the page', () => quietly('tsc', '-p', 'tsconfig.page.json')),
    check('types of backend and tools', () => quietly('tsc', '-p', 'tsconfig.node.json')),
    check('types of the main process', () => quietly('tsc', '-p', 'tsconfig.desktop.json')),
    check('dead code', () => quietly('knip')),
  ]);
  const isFine =
    !quick.includes(false) &&
    (await check('unit tests', () => runTests(REPORTS.unit))) &&
    (await check('build', buildProgram)) &&
    (await check('the program, end to end', () =>
      runTests(REPORTS.program, '--config=vitest.e2e.config.ts'),
    ));

  printTotals();
  await stop(isFine ? 0 : 1);
}

async function check(name: string, run: () => Promise<boolean>) {
  const startedAt = performance.now();
  const isFine = await run();
  console.log(`${isFine ? '✓' : '✗'} ${name} (${((performance.now() - startedAt) / 1000).toFixed(1)} s)`);
  return isFine;
}

/** Shows what a tool says only when it found something. */
async function quietly(tool: string, ...args: string[]) {
  const child = startProcess(`node_modules/.bin/${tool}`, args, { stdio: ['ignore', 'pipe', 'pipe'] });
  let output = '';
  child.stdout?.on('data', (text) => (output += text));
  child.stderr?.on('data', (text) => (output += text));
  const isFine = (await ended(child)) === 0;
  if (!isFine) console.log(output);
  return isFine;
}

async function runTests(report: string, ...args: string[]) {
  const reporters = ['--reporter=default', '--reporter=json', `--outputFile=${report}`];
  return (await ended(startProcess('node_modules/.bin/vitest', ['run', ...args, ...reporters]))) === 0;
}

function printTotals() {
  const totals = { passed: 0, failed: 0 };
  for (const file of Object.values(REPORTS)) {
    try {
      const report = JSON.parse(readFileSync(file, 'utf8')) as Record<string, number>;
      totals.passed += report.numPassedTests ?? 0;
      totals.failed += report.numFailedTests ?? 0;
    } catch {
      // A stage that never ran has no report.
    }
  }
  console.log(`\n${totals.passed} passed, ${totals.failed} failed`);
}
