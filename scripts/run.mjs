// The first thing that runs in a fresh clone: nothing but Node and npm may be assumed here.
import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { once } from 'node:events';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { resolve } from 'node:path';

const root = resolve(import.meta.dirname, '..');
const commands = ['start', 'dev', 'test', 'bench', 'gallery', 'build', 'package'];

const [command = '', ...args] = process.argv.slice(2);
if (!commands.includes(command)) {
  console.error(`Unknown command "${command}". There are: ${commands.join(', ')}.`);
  process.exit(1);
}

process.chdir(root);
await installPackages();

// The rest is TypeScript, which the packages just installed can load.
const { register } = await import('tsx/esm/api');
register({ tsconfig: resolve(root, 'tsconfig.base.json') }); // the page's modules name each other by its paths
const { default: run } = await import(`./${command}.ts`);
await run(args);

/** Installs when the lock changed since the last time; an interrupted install leaves no stamp. */
async function installPackages() {
  const stamp = resolve(root, 'node_modules/.installed-lock');
  const lock = createHash('sha256')
    .update(readFileSync(resolve(root, 'package-lock.json')))
    .update(process.versions.modules) // native modules fit one Node generation
    .digest('hex');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === lock) return;

  console.log('Installing packages …');
  const isWindows = process.platform === 'win32';
  // Asked to end, npm would go on in the background for a quarter of a minute. The next install clears up.
  let isStopped = false;
  const stop = () => {
    isStopped = true;
    if (npm.pid && !isWindows) process.kill(-npm.pid, 'SIGKILL');
  };
  const signals = ['SIGINT', 'SIGTERM', 'SIGHUP'];
  for (const signal of signals) process.on(signal, stop); // before npm can run, or it could be left alone
  const npm = spawn('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
    stdio: 'inherit',
    shell: isWindows,
    detached: !isWindows,
  });
  const [status] = await once(npm, 'exit');
  for (const signal of signals) process.off(signal, stop);

  if (isStopped) process.exit();
  if (status !== 0) {
    console.error('The packages could not be installed; npm says why above.');
    process.exit(1);
  }
  writeFileSync(stamp, lock);
}
