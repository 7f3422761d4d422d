/** Tells a program that was moved away while it ran from one whose update went wrong. */

import path from 'node:path';

/** Where the updater's files are, and others that a failed update may name. */
export type UpdateFileLocations = { updateCacheBase: string; updateConfig: string; userData: string };

type MissingUpdateFileKind = 'other' | 'update-cache' | 'update-config' | 'user-data';

export class MissingUpdateFileError extends Error {
  override readonly name = 'MissingUpdateFileError';
  readonly code = 'ENOENT';

  constructor(
    readonly missingFile: MissingUpdateFileKind,
    /** The updater's configuration is gone, and the program's own executable with it. */
    readonly isAppMoved: boolean,
  ) {
    super(`Updater file missing (${missingFile})`);
  }
}

/** The missing configuration without which no update can be found; nothing when it is there. */
export function findMissingUpdateConfig(
  locations: UpdateFileLocations,
  probe: (file: string) => void,
  isAppPresent: () => boolean,
): MissingUpdateFileError | undefined {
  try {
    probe(locations.updateConfig);
    return undefined;
  } catch (error) {
    const missing = describeMissingUpdateFile(error, locations, isAppPresent);
    return missing?.missingFile === 'update-config' ? missing : undefined;
  }
}

/** The error in words that hold no path; nothing for an error of another kind. */
export function describeMissingUpdateFile(
  error: unknown,
  locations: UpdateFileLocations,
  isAppPresent: () => boolean,
): MissingUpdateFileError | undefined {
  if (error instanceof MissingUpdateFileError) return error;
  const { code, path: file } = (error ?? {}) as { code?: unknown; path?: unknown };
  if (code !== 'ENOENT') return undefined;
  const kind = toMissingUpdateFile(file, locations);
  return new MissingUpdateFileError(kind, kind === 'update-config' && !isAppPresent());
}

export function toMissingUpdateFile(
  file: unknown,
  { updateCacheBase, updateConfig, userData }: UpdateFileLocations,
): MissingUpdateFileKind {
  if (typeof file !== 'string' || file === '') return 'other';
  const wanted = file.toLowerCase();
  if (wanted === updateConfig.toLowerCase()) return 'update-config';

  // One folder may lie in the other: the inner one says more.
  const [innermost] = [
    { folder: updateCacheBase, kind: 'update-cache' as const },
    { folder: userData, kind: 'user-data' as const },
  ]
    .filter(({ folder }) => contains(folder.toLowerCase(), wanted))
    .toSorted((a, b) => b.folder.length - a.folder.length);
  return innermost?.kind ?? 'other';
}

function contains(folder: string, file: string) {
  const root = folder.replace(/[\\/]+$/, '');
  return file === root || [path.sep, '/'].some((separator) => file.startsWith(root + separator));
}
