import { readFileSync } from 'node:fs';

import { ensureChromium } from './chromium';
import { ended, startProcess, stopAllOnExit } from './processes';

type Check = { name: string; command: string; args: string[]; report?: string };

const tool = (name: string) => `node_modules/.bin/${name}`;

// What needs no build runs side by side; the program itself is driven only when all of it holds.
const quickChecks: Check[] = [
  { name: 'format', command: tool('oxfmt'), args: ['--check'] },
  { name: 'lint', command: tool('oxlint'), args: ['--type-aware', '--quiet'] },
  ...['page', 'node', 'desktop'].map((part) => ({
    name: `types (${part})`,
    command: tool('tsc'),
    args: ['-p', `tsconfig.${part}.json`],
  })),
  { name: 'dead code', command: tool('knip'), args: [] },
];

const reports = { unit: 'node_modules/.vitest/unit.json', program: 'node_modules/.vitest/program.json' };

const slowChecks: Check[] = [
  {
    name: 'unit tests',
    command: tool('vitest'),
    args: ['run', '--reporter=default', '--reporter=json', `--outputFile=${reports.unit}`],
    report: reports.unit,
  },
  { name: 'build', command: tool('vite'), args: ['build', '--mode', 'localhost', '--logLevel', 'warn'] },
  {
    name: 'the program, end to end',
    command: tool('vitest'),
    args: [
      'run',
      '--config=vitest.e2e.config.ts',
      '--reporter=default',
      '--reporter=json',
      `--outputFile=${reports.program}`,
    ],
    report: reports.program,
  },
];

/** Every check that has to hold before a change lands; stops at the first stage that fails. */
export default async function test() {
  stopAllOnExit();
  ensureChromium();

  const quick = await Promise.all(quickChecks.map((check) => run(check, 'pipe')));
  const failed = quick.includes(false);
  for (const check of failed ? [] : slowChecks) {
    if (!(await run(check, 'inherit'))) break;
  }

  const { passed, failures } = countTests();
  console.log(`\n${passed} passed, ${failures} failed`);
  process.exit(failed || process.exitCode ? 1 : 0);
}

async function run({ name, command, args }: Check, stdio: 'pipe' | 'inherit') {
  const startedAt = performance.now();
  const child = startProcess(command, args, { stdio: ['ignore', stdio, stdio] });
  let output = '';
  child.stdout?.on('data', (chunk) => (output += chunk));
  child.stderr?.on('data', (chunk) => (output += chunk));

  const isFine = (await ended(child)) === 0;
  const seconds = ((performance.now() - startedAt) / 1000).toFixed(1);
  console.log(`${isFine ? '✓' : '✗'} ${name} (${seconds} s)`);
  if (!isFine) {
    if (output) console.log(output);
    process.exitCode = 1;
  }
  return isFine;
}

function countTests() {
  const counts = { passed: 0, failures: 0 };
  for (const file of Object.values(reports)) {
    try {
      const report = JSON.parse(readFileSync(file, 'utf8')) as {
        numPassedTests: number;
        numFailedTests: number;
      };
      counts.passed += report.numPassedTests;
      counts.failures += report.numFailedTests;
    } catch {
      // A stage that never ran has no report.
    }
  }
  return counts;
}
