import type { RunningBackend } from '../backend/startBackend';
import { runBackend } from '../backend/run';
import { buildProgram } from './build';
import { ended, stopAllOnExit } from './processes';
import { openProgram } from './program';
import { printWelcome } from './welcome';

/** Builds the program, starts the local backend and opens the window; Ctrl-C ends everything. */
export default async function start() {
  let backend: RunningBackend | undefined;
  stopAllOnExit(() => backend?.stop());

  await buildProgram();
  backend = await runBackend();
  printWelcome(backend.addresses);

  const program = await openProgram(backend);
  if (!program) return;
  await ended(program);
  console.log('The program has ended; its page still answers in a browser.');
}
