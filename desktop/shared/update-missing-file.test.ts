/*
 * Checks how a missing file is sorted into a kind without its path getting into the message, and
 * when the program counts as moved. The tables go from the bare path, through the thrown error, to
 * the probe that runs before an update check. Whether the program is present is passed in as a
 * function, so no real file is touched.
 */
import { expect, test } from 'vitest';

import {
  describeMissingUpdateFile,
  findMissingUpdateConfig,
  MissingUpdateFileError,
  toMissingUpdateFile,
} from './update-missing-file';

/**
 * The user data lies inside the cache base, so a file there matches both folders and the longer
 * one must win. The closing slash of the cache base must not matter.
 */
const locations = {
  updateCacheBase: '/Users/lena/Library/',
  updateConfig: '/Applications/Veltrana.app/Contents/Resources/app-update.yml',
  userData: '/Users/lena/Library/Application Support/Veltrana',
};
const missing = (path?: unknown) => Object.assign(new Error('no such file'), { code: 'ENOENT', path });

// Case is ignored. A folder matches only up to a separator: 'Veltrana Beta' is not inside
// 'Veltrana' and falls back to the cache base, while 'Library2' is in neither.
test.each([
  ['/applications/veltrana.app/contents/resources/APP-UPDATE.yml', 'update-config'],
  ['/Users/lena/Library/Caches/veltrana-updater/pending/update.zip', 'update-cache'],
  ['/Users/lena/Library', 'update-cache'],
  ['/Users/lena/Library/Application Support/Veltrana/.updaterId', 'user-data'],
  ['/Users/lena/Library/Application Support/Veltrana Beta/.updaterId', 'update-cache'],
  ['/Users/lena/Library2/x', 'other'],
  ['', 'other'],
  [undefined, 'other'],
])('%s is of the kind %s', (file, kind) => {
  expect(toMissingUpdateFile(file, locations)).toBe(kind);
});

test.each([
  ['the program was moved', missing(locations.updateConfig), false, 'update-config', true],
  ['only the configuration is gone', missing(locations.updateConfig), true, 'update-config', false],
  ['another file is gone with the program', missing('/tmp/x'), false, 'other', false],
])('%s', (_case, error, isAppPresent, missingFile, isAppMoved) => {
  const described = describeMissingUpdateFile(error, locations, () => isAppPresent);
  expect(described).toMatchObject({ code: 'ENOENT', isAppMoved, missingFile });
  expect(described?.message).toBe(`Updater file missing (${missingFile})`);
  // An error that was described before comes back as the same object. The opposite answer about
  // the program shows that the first finding is not worked out again.
  expect(describeMissingUpdateFile(described, locations, () => !isAppPresent)).toBe(described);
});

test('other failures are left as they are', () => {
  for (const error of [new Error('offline'), { code: 'EACCES' }, 'ENOENT', null, undefined]) {
    // Null and undefined must not throw when their code is read.
    expect(describeMissingUpdateFile(error, locations, () => false)).toBeUndefined();
  }
});

test('a check starts only with a configuration to read', () => {
  const find = (failure?: Error) => {
    const probe = () => {
      if (failure) throw failure;
    };
    // The program is reported absent throughout, so a missing configuration means that it was
    // moved.
    return findMissingUpdateConfig(locations, probe, () => false);
  };
  expect(find()).toBeUndefined();
  expect(find(missing(locations.updateConfig))).toEqual(new MissingUpdateFileError('update-config', true));
  // Whatever else is wrong with the file, the updater can tell better.
  expect(find(Object.assign(new Error('denied'), { code: 'EACCES' }))).toBeUndefined();
});
