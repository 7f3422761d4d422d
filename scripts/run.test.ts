import { spawn } from 'node:child_process';
import { once } from 'node:events';
import {
  copyFileSync,
  existsSync,
  mkdirSync,
  mkdtempSync,
  readFileSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { delimiter, join, resolve } from 'node:path';

import { afterEach, beforeEach, expect, test, vi } from 'vitest';

let folder: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'veltrana-clone-'));
  mkdirSync(join(folder, 'scripts'));
  copyFileSync(resolve(import.meta.dirname, 'run.mjs'), join(folder, 'scripts/run.mjs'));
  writeFileSync(join(folder, 'package-lock.json'), '{}');
});
afterEach(() => rmSync(folder, { recursive: true, force: true }));

test.skipIf(process.platform === 'win32')('an install that is stopped leaves nothing behind', async () => {
  const npm = '#!/bin/sh\ntrap "" INT TERM HUP\necho $$ > npm.pid\nwhile :; do sleep 0.1; done\n';
  writeFileSync(join(folder, 'npm'), npm, { mode: 0o755 });
  const PATH = [folder, process.env.PATH].join(delimiter);
  const start = spawn(process.execPath, ['scripts/run.mjs', 'start'], {
    cwd: folder,
    env: { ...process.env, PATH },
  });
  const pidFile = join(folder, 'npm.pid');
  await vi.waitFor(() => expect(readFileSync(pidFile, 'utf8')).toMatch(/\n/), 20_000);

  start.kill('SIGINT');
  await once(start, 'exit');
  expect(() => process.kill(Number(readFileSync(pidFile, 'utf8')), 0)).toThrow('ESRCH');
  expect(existsSync(join(folder, 'node_modules/.installed-lock'))).toBe(false);
});
