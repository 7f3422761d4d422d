/*
 * Compares the time to first paint of the desktop program, a bare browser and an empty program on
 * the same shell. Everything they need is written into one temporary folder, and the test backend
 * runs until the last start is over. Each page prints the moment of its first paint to the
 * console, where timeToPaint finds it in the output of the process. The figures are medians over
 * the rounds.
 */
import { appendFileSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { startTestBackend } from '../backend/testing';
import { buildDesktopProgram } from '../e2e/support/desktopProgram';
import { ensureChromium } from '../scripts/chromium';
import { startProcess, stopProcess } from '../scripts/processes';
import { findShell } from '../scripts/shell.mjs';
import { medianOf, ms } from './times';

const ROUNDS = 9;

/** In a page: tells in the console, which everything here prints, when there was first something to see. */
const TELL_FIRST_PAINT = `<script>
  new PerformanceObserver((list) => {
    const [paint] = list.getEntriesByName('first-paint');
    if (paint) console.log('first paint at ' + (performance.timeOrigin + paint.startTime));
  }).observe({ type: 'paint', buffered: true });
</script>`;
/**
 * The browser opens this page as a file and the empty program serves it under its own scheme, so
 * both paint the same thing.
 */
const EMPTY_PAGE = `<!doctype html><body style="background: #f5f5f5">${TELL_FIRST_PAINT}`;

/** The least that a program can do on the same shell. */
const EMPTY_PROGRAM = `
  import { app, BrowserWindow, protocol } from 'electron';
  protocol.registerSchemesAsPrivileged([{ scheme: 'app', privileges: { secure: true, standard: true } }]);
  app.whenReady().then(() => {
    const headers = { 'content-type': 'text/html' };
    protocol.handle('app', () => new Response(${JSON.stringify(EMPTY_PAGE)}, { headers }));
    const window = new BrowserWindow();
    window.webContents.on('console-message', ({ message }) => console.log(message));
    window.loadURL('app://empty/');
  });`;

/** How long somebody waits for the program, next to a browser and to a program that have nothing to show. */
export default async function measureStart() {
  const folder = mkdtempSync(join(tmpdir(), 'veltrana-bench-'));
  const programFolder = join(folder, 'program');
  const backend = await startTestBackend({ withSamples: true });
  await buildDesktopProgram(programFolder, backend);
  // A script behind the end of the document is still parsed and run, so the built page reports its
  // paint without a change to its sources.
  appendFileSync(join(programFolder, 'dist/index.html'), TELL_FIRST_PAINT);

  const emptyProgram = join(folder, 'empty');
  const emptyPage = join(folder, 'empty.html');
  mkdirSync(emptyProgram);
  // The module type is what lets main.js use import statements.
  writeFileSync(
    join(emptyProgram, 'package.json'),
    '{ "name": "empty", "type": "module", "main": "main.js" }',
  );
  writeFileSync(join(emptyProgram, 'main.js'), EMPTY_PROGRAM);
  writeFileSync(emptyPage, EMPTY_PAGE);

  const shell = await findShell();
  // On Linux, Electron keeps its user data below XDG_CONFIG_HOME. Inside the temporary folder, the
  // profiles start out empty and vanish with it.
  const env = { ...shell.env, VELTRANA_HEADLESS: '1', XDG_CONFIG_HOME: join(folder, 'user') };
  const browserProfile = `--user-data-dir=${join(folder, 'browser')}`;
  const browserArgs = ['--headless', '--no-sandbox', '--enable-logging=stderr', browserProfile, emptyPage];

  // In turns, so that each meets the same machine. The first start makes the profiles, and does not count.
  const starts: Record<'browser' | 'empty' | 'program', number>[] = [];
  // Runs ten times, so that nine rounds remain once the first is dropped. Each start is awaited
  // and its process stopped before the next, so they don't compete for the processor.
  for (let round = 0; round <= ROUNDS; round++) {
    starts.push({
      browser: await timeToPaint(ensureChromium(), browserArgs),
      empty: await timeToPaint(shell.command, [emptyProgram, ...shell.args], env),
      program: await timeToPaint(shell.command, [programFolder, ...shell.args], env),
    });
  }
  starts.shift();
  await backend.stop();
  rmSync(folder, { recursive: true, force: true });

  // Ratios are formed within a round before the median is taken, so a slow spell of the machine
  // weighs on both sides. Rounds of 900/600, 1200/600 and 1000/800 give 1.5, 2 and 1.25, and so
  // 1.50.
  const median = (measure: (start: (typeof starts)[0]) => number) => medianOf(starts.map(measure));
  return [
    {
      name: 'Start of the program to its first paint',
      value: ms(
        median(({ program }) => program),
        0,
      ),
    },
    {
      name: 'The same, in starts of a bare browser',
      value: median(({ browser, program }) => program / browser).toFixed(2),
      goal: 'under 2',
    },
    {
      name: 'The same, in starts of an empty program on the same shell',
      value: median(({ empty, program }) => program / empty).toFixed(2),
    },
  ];
}

async function timeToPaint(command: string, args: string[], env: Record<string, string> = {}) {
  // The page reports timeOrigin plus startTime, which counts from the epoch. Only a clock with the
  // same zero can be subtracted from it, which performance.now() in this process is not.
  const startedAt = Date.now();
  const child = startProcess(command, args, { stdio: 'pipe', env: { ...process.env, ...env } });
  let output = '';
  // Both streams go into one string, because the browser logs to stderr and because the error for
  // an early end quotes all that was printed.
  const paintedAt = await new Promise<number>((resolve, reject) => {
    const read = (text: Buffer) => {
      output += text.toString();
      const time = /first paint at ([\d.]+)/.exec(output)?.[1];
      if (time) resolve(Number(time));
    };
    child.stdout?.on('data', read);
    child.stderr?.on('data', read);
    // Once a paint was found the promise is settled, so the exit that stopProcess causes later
    // rejects nothing.
    child.once('exit', () => reject(new Error(`${command} ended before it showed anything:\n${output}`)));
  });
  await stopProcess(child);
  return paintedAt - startedAt;
}
