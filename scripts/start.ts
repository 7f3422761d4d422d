import { readSettings } from '../backend/settings';
import { type RunningBackend, startBackend } from '../backend/startBackend';
import { buildProgram } from './build';
import { refuseTakenPorts } from './ports';
import { ended, stopAllOnExit } from './processes';
import { openProgram } from './program';
import { printWelcome } from './welcome';

/** Builds the program, starts the local backend and opens the window; Ctrl-C ends everything. */
export default async function start() {
  let backend: RunningBackend | undefined;
  const stop = stopAllOnExit(() => backend?.stop());

  const settings = readSettings(process.env);
  await refuseTakenPorts(settings.pagePort, settings.backendPort, settings.securePort);
  if (!(await buildProgram())) return stop(1);
  backend = await startBackend(settings);
  printWelcome(backend.addresses);

  const program = await openProgram(backend);
  if (!program) return;
  await ended(program);
  console.log('The program has ended; its page still answers in a browser.');
}
