import { type ChildProcess, spawn, type SpawnOptions, spawnSync } from 'node:child_process';

const running = new Set<ChildProcess>();

/** Starts a process that ends with this one, together with everything it started itself. */
export function startProcess(command: string, args: readonly string[], options: SpawnOptions = {}) {
  const child = spawn(command, args, {
    stdio: 'inherit',
    detached: process.platform !== 'win32', // its own group, so that the whole family can be ended
    ...options,
  });
  running.add(child);
  child.once('exit', () => running.delete(child));
  return child;
}

export function hasEnded(child: ChildProcess) {
  return child.exitCode !== null || child.signalCode !== null;
}

export function ended(child: ChildProcess) {
  return new Promise<number>((resolve) => {
    if (hasEnded(child)) resolve(child.exitCode ?? 1);
    else child.once('exit', (code) => resolve(code ?? 1));
  });
}

/** Asks politely first; whoever is still there after the grace period is ended. */
export async function stopProcess(child: ChildProcess, graceMs = 5000) {
  if (hasEnded(child)) return;
  const gone = ended(child);
  signalFamily(child, 'SIGTERM');
  const timer = setTimeout(() => signalFamily(child, 'SIGKILL'), graceMs);
  await gone;
  clearTimeout(timer);
  signalFamily(child, 'SIGKILL'); // grandchildren that outlived their parent
}

/** Ends everything on Ctrl-C, on a closed terminal and on a plain end of this process. */
export function stopAllOnExit() {
  let isStopping = false;
  const stop = async (code: number) => {
    if (isStopping) return;
    isStopping = true;
    await Promise.all([...running].map((child) => stopProcess(child)));
    process.exit(code);
  };
  process.on('SIGINT', () => void stop(0));
  process.on('SIGTERM', () => void stop(0));
  process.on('SIGHUP', () => void stop(0));
  process.on('exit', () => running.forEach((child) => signalFamily(child, 'SIGKILL')));
  return stop;
}

function signalFamily(child: ChildProcess, signal: NodeJS.Signals) {
  if (!child.pid) return;
  if (process.platform === 'win32') {
    spawnSync('taskkill', ['/pid', String(child.pid), '/t', '/f']);
    return;
  }
  try {
    process.kill(-child.pid, signal);
  } catch {
    // The family is gone already.
  }
}
