import { execFileSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { cpSync, mkdirSync, mkdtempSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { buildShellHost } from './build.mjs';

type Options = {
  /** The folder of the built program, with its `package.json`. */
  program: string;
  version: string;
  /** Where the packed program will look for newer versions. */
  feedUrl: string;
};

/**
 * Packs a program together with the stand-in as one executable file, which looks to the updater like an AppImage.
 * Beside it goes the feed's file, by which programs of older versions find it.
 */
export async function packProgram(folder: string, { program, version, feedUrl }: Options) {
  const archive = await createArchive({ program, version, feedUrl });
  const content = Buffer.concat([Buffer.from(createStarter(hash(archive, 'hex'))), archive]);

  const name = `Veltrana-${version}.AppImage`;
  const files = [{ url: name, sha512: hash(content, 'base64'), size: content.length }];
  const architecture = process.arch === 'x64' ? '' : `-${process.arch}`;
  mkdirSync(folder, { recursive: true });
  writeFileSync(join(folder, name), content, { mode: 0o755 });
  writeFileSync(join(folder, `latest-linux${architecture}.yml`), toYaml({ version, files }));
  return join(folder, name);
}

async function createArchive({ program, version, feedUrl }: Options) {
  const folder = mkdtempSync(join(tmpdir(), 'packed-program-'));
  try {
    cpSync(await buildShellHost(), folder, { recursive: true });
    renameSync(join(folder, 'electron'), join(folder, 'program')); // by this name it knows that it is packed

    const resources = join(folder, 'resources');
    const packageFile = join(resources, 'app/package.json');
    cpSync(program, join(resources, 'app'), { recursive: true });
    const facts = JSON.parse(readFileSync(packageFile, 'utf8')) as object;
    writeFileSync(packageFile, JSON.stringify({ ...facts, version }));
    writeFileSync(
      join(resources, 'app-update.yml'),
      toYaml({ provider: 'generic', url: feedUrl, updaterCacheDirName: 'veltrana-updater' }),
    );

    return execFileSync('tar', ['-cz', '-C', folder, '.'], { maxBuffer: Infinity });
  } finally {
    rmSync(folder, { recursive: true, force: true });
  }
}

const toYaml = (value: object) => JSON.stringify(value, null, 2); // which every reader of YAML understands

const hash = (content: Buffer, encoding: 'base64' | 'hex') =>
  createHash('sha512').update(content).digest(encoding);

/** The first lines of the file; the archive follows. */
function createStarter(id: string) {
  const script = `#!/bin/sh
[ -z "$APPIMAGE_EXIT_AFTER_INSTALL" ] || exit 0
# An update starts the new program while the old one still ends.
while [ -n "$APPIMAGE_SILENT_INSTALL" ] && kill -0 "$PROGRAM_PID" 2>/dev/null; do sleep 0.1; done
unset APPIMAGE_SILENT_INSTALL

export APPIMAGE="$(readlink -f "$0")" PROGRAM_PID=$$
folder="\${XDG_CACHE_HOME:-$HOME/.cache}/veltrana-shell-host/${id.slice(0, 16)}"
if [ ! -d "$folder" ]; then
  mkdir -p "$folder.$$"
  tail -n +LENGTH "$APPIMAGE" | tar -xz -C "$folder.$$"
  mv -T "$folder.$$" "$folder" || rm -rf "$folder.$$"
fi
exec "$folder/program" "$@"
`;
  return script.replace('LENGTH', String(script.split('\n').length));
}
