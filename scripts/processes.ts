import { type ChildProcess, spawn, type SpawnOptions, spawnSync } from 'node:child_process';
import { setTimeout as wait } from 'node:timers/promises';

const GRACE_MS = 5000;
const started: ChildProcess[] = [];
let isStopping = false;

/** Starts a process that ends with this one, together with everything it starts itself. */
export function startProcess(command: string, args: readonly string[], options: SpawnOptions = {}) {
  const child = spawn(command, args, {
    stdio: 'inherit',
    detached: process.platform !== 'win32', // its own group, so that the whole family can be ended
    ...options,
  });
  started.push(child);
  return child;
}

/** Gives the exit code, unless everything is being stopped: then nobody shall go on, or complain. */
export function ended(child: ChildProcess) {
  return new Promise<number>((resolve) => {
    const tell = (code: number | null) => isStopping || resolve(code ?? 1);
    if (child.exitCode !== null || child.signalCode !== null) tell(child.exitCode);
    else child.once('exit', tell).once('error', () => tell(1));
  });
}

/** Asks politely first; whoever is still there after the grace period is ended. */
export async function stopProcess(child: ChildProcess) {
  const deadline = Date.now() + GRACE_MS;
  signalFamily(child, 'SIGTERM');
  while (signalFamily(child, 0) && Date.now() < deadline) await wait(20);
  signalFamily(child, 'SIGKILL');
}

/** Ends everything started here on Ctrl-C, on a closed terminal and when this process ends for another reason. */
export function stopAllOnExit(cleanUp: () => unknown = () => {}) {
  async function stop(code: number) {
    if (isStopping) return;
    isStopping = true;
    await Promise.all(started.map(stopProcess));
    await cleanUp();
    process.exit(code);
  }
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, () => void stop(0));
  process.on('exit', () => started.forEach((child) => signalFamily(child, 'SIGKILL')));
  return stop;
}

/** Signal 0 only asks whether anybody is left. */
function signalFamily({ pid, exitCode }: ChildProcess, signal: NodeJS.Signals | 0) {
  if (!pid) return false;
  if (process.platform === 'win32') {
    if (signal !== 0) spawnSync('taskkill', ['/pid', String(pid), '/t', '/f']);
    return exitCode === null;
  }
  try {
    return process.kill(-pid, signal);
  } catch {
    return false;
  }
}
