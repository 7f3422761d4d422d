import { execFileSync } from 'node:child_process';
import { closeSync, constants, mkdirSync, openSync, writeSync } from 'node:fs';
import { Socket } from 'node:net';
import { dirname, join } from 'node:path';
import { createInterface } from 'node:readline';

import { getPath } from './paths.ts';

export type Launch = { argv: string[]; workingDirectory: string; additionalData: unknown };

let release: (() => void) | undefined;

export function releaseLock() {
  release?.();
  release = undefined;
}

/**
 * True when this is the only instance with its user-data folder; `onLaunch` then hears of every later one. Otherwise
 * hands this launch to the running instance.
 *
 * The lock is a named pipe: opening it for writing succeeds only while another instance reads, so a crash leaves no
 * lock behind, and both sides may stop their script for it, as this call demands.
 */
export function requestLock(launch: Launch, onLaunch: (launch: Launch) => void) {
  if (release) return true;
  const path = join(getPath('userData'), 'single-instance');
  mkdirSync(dirname(path), { recursive: true });

  if (isHandedOver(path, launch)) return false;

  const descriptor = openSync(path, constants.O_RDWR | constants.O_NONBLOCK);
  const pipe = new Socket({ fd: descriptor, writable: false });
  createInterface(pipe).on('line', (line) => onLaunch(JSON.parse(line) as Launch));
  release = () => pipe.destroy();
  return true;
}

function isHandedOver(path: string, launch: Launch) {
  try {
    const descriptor = openSync(path, constants.O_WRONLY | constants.O_NONBLOCK);
    writeSync(descriptor, `${JSON.stringify(launch)}\n`);
    closeSync(descriptor);
    return true;
  } catch (error) {
    const { code } = error as NodeJS.ErrnoException;
    if (code === 'ENOENT') execFileSync('mkfifo', ['-m', '600', path]);
    else if (code !== 'ENXIO') throw error; // ENXIO: nobody reads
    return false;
  }
}
