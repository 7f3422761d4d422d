/*
 * Checks that settings survive a restart, that unusable content gives an empty store, and that a
 * failed save keeps the value in memory. A restart is a second store on the same file, in a
 * temporary folder for each test.
 */
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { createJsonStore } from './json-store';

let folder: string;
let file: string;

beforeEach(() => {
  folder = mkdtempSync(path.join(tmpdir(), 'settings-'));
  // The subfolder does not exist yet, so the first save has to create it.
  file = path.join(folder, 'user data', 'settings.json');
});

afterEach(() => rmSync(folder, { recursive: true }));

test('settings are there at the next start', () => {
  const store = createJsonStore(file);
  store.setItem('window.state', { width: 1200, isMaximized: false });
  store.setItem('updates.snoozedUntil', 5);
  store.removeItem('updates.snoozedUntil');

  const next = createJsonStore(file);
  expect(next.getItem('window.state')).toEqual({ width: 1200, isMaximized: false });
  expect(next.getItem('updates.snoozedUntil')).toBeNull();
});

test.each(['{"window.state": {"wid', '[1, 2]', 'null', '"text"', ''])(
  '%j starts an empty store',
  (content) => {
    // This save only creates the folder; the next line overwrites its file.
    createJsonStore(file).setItem('a', 1);
    writeFileSync(file, content);

    const store = createJsonStore(file);
    // Taken for an object, `[1, 2]` would answer 1 here.
    expect(store.getItem('0')).toBeNull();

    store.setItem('b', 2);
    expect(JSON.parse(readFileSync(file, 'utf8'))).toEqual({ b: 2 });
  },
);

test('a value that cannot be saved still holds for this run', () => {
  const report = vi.spyOn(console, 'error').mockImplementation(() => {});
  // A file under the folder's name makes the save fail.
  writeFileSync(path.join(folder, 'user data'), 'a file where the folder should be');

  const store = createJsonStore(file);
  store.setItem('identity.visitorId', 'x');

  expect(store.getItem('identity.visitorId')).toBe('x');
  expect(report).toHaveBeenCalledOnce();
});
