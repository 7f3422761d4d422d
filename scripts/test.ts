import { existsSync, readFileSync, rmSync } from 'node:fs';
import { relative } from 'node:path';

import { ensureChromium } from './chromium';
import { ended, startProcess, stopAllOnExit } from './processes';

const REPORTS = {
  unit: 'node_modules/.vitest/unit.json',
  program: 'node_modules/.vitest/program.json',
  secondTry: 'node_modules/.vitest/second-try.json',
};
const DRIVE = '--config=vitest.e2e.config.ts';

/**
 * Every check that has to hold before a change lands. The program is driven only when the quick ones do. Words, such as
 * the name of an area, choose the tests whose path holds one of them.
 */
export default async function test(words: string[]) {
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
    (await check('unit tests', () => runTests(REPORTS.unit, ...words))) &&
    (await check('the program, end to end', () => driveProgram(words)));

  printTotals();
  await stop(isFine ? 0 : 1);
}

/** In CI a file that failed is driven once more: one that then passes is a fault to find, but keeps nothing from landing. */
async function driveProgram(words: string[]) {
  if (await runTests(REPORTS.program, DRIVE, ...words)) return true;
  const failed = readReport(REPORTS.program).filter(({ status }) => status === 'failed');
  if (!process.env.CI || failed.length === 0) return false;

  console.log('\nOnce more, as these failed:');
  for (const { name, assertionResults } of failed) {
    const tests = assertionResults.filter(({ status }) => status === 'failed');
    console.log(
      `  ${relative('.', name)}: ${tests.map(({ fullName }) => fullName).join('; ') || 'its set-up'}`,
    );
  }
  return runTests(REPORTS.secondTry, DRIVE, ...failed.map(({ name }) => relative('.', name)));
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
  const reporters = ['--reporter=default', '--reporter=json', `--outputFile=${report}`, '--passWithNoTests'];
  return (await ended(startProcess('node_modules/.bin/vitest', ['run', ...args, ...reporters]))) === 0;
}

type TestFile = {
  name: string;
  status: 'passed' | 'failed';
  assertionResults: { fullName: string; status: string }[];
};

function readReport(report: string): TestFile[] {
  if (!existsSync(report)) return []; // a stage that never ran
  return (JSON.parse(readFileSync(report, 'utf8')) as { testResults: TestFile[] }).testResults;
}

/** A file's second try counts instead of its first. */
function printTotals() {
  const files = new Map(
    Object.values(REPORTS)
      .flatMap(readReport)
      .map((file) => [file.name, file]),
  );
  const results = [...files.values()].flatMap(({ assertionResults }) => assertionResults);
  const count = (wanted: string) => results.filter(({ status }) => status === wanted).length;
  console.log(`\n${count('passed')} passed, ${count('failed')} failed`);
}
