import { runBackend } from '../backend/run';
import type { RunningBackend } from '../backend/startBackend';
import { buildProgram } from './build';
import { ended, stopAllOnExit } from './processes';
import { openProgram } from './program';
import { printWelcome } from './welcome';

/** Builds the program, starts the local backend and opens the window; Ctrl-C ends everything. */
export default async function start() {
  let backend: RunningBackend | undefined;
  const stop = stopAllOnExit(() => backend?.stop());

  if ((await buildProgram()) === false) return stop(1);
  backend = await runBackend();
  printWelcome(backend.addresses);

  const program = await openProgram(backend);
  if (!program) return;
  await ended(program);
  console.log('The program has ended; its page still answers in a browser.');
}
