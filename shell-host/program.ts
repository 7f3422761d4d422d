/*
 * Works out from a path which script to run, as which kind of module and under what name and
 * version, and keeps the result in one shared object that `readProgram` changes in place.
 */
import { readFileSync, statSync } from 'node:fs';
import { dirname, join, resolve } from 'node:path';

type PackageFile = { name?: string; productName?: string; version?: string; main?: string; type?: string };

/** The program that the shell runs. */
export const program = {
  folder: process.cwd(),
  main: '',
  isModule: false,
  name: 'Electron',
  version: '0.0.0',
};

/** `path` is the program's folder or its main script, as in `electron .` */
export function readProgram(path: string) {
  const isFolder = statSync(path).isDirectory();
  const file = isFolder ? (JSON.parse(readFileSync(join(path, 'package.json'), 'utf8')) as PackageFile) : {};

  program.folder = isFolder ? path : dirname(path);
  program.main = isFolder ? resolve(path, file.main ?? 'index.js') : path;
  // The file ending outranks the package's `type`; a script given directly has no package data, so
  // only `.mjs` makes it a module.
  program.isModule =
    program.main.endsWith('.mjs') || (file.type === 'module' && !program.main.endsWith('.cjs'));
  program.name = file.productName ?? file.name ?? program.name;
  program.version = file.version ?? program.version;
}
