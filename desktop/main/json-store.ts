import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import path from 'node:path';

/** Settings in one JSON file, under dotted names. */
export function createJsonStore(file: string) {
  const values = new Map(Object.entries(readSettings(file)));

  function save() {
    try {
      mkdirSync(path.dirname(file), { recursive: true });
      // Renamed into place, so that a crash leaves the old settings and not half of the new ones.
      writeFileSync(`${file}.new`, JSON.stringify(Object.fromEntries(values), null, 2), { mode: 0o600 });
      renameSync(`${file}.new`, file);
    } catch (error) {
      // A full disk must not end a sign-in or a request; the value holds until the program ends.
      console.error('[store] could not save the settings', error);
    }
  }

  return {
    getItem: (key: string): unknown => values.get(key) ?? null,
    setItem(key: string, value: unknown) {
      values.set(key, value);
      save();
    },
    removeItem(key: string) {
      if (values.delete(key)) save();
    },
  };
}

function readSettings(file: string): Record<string, unknown> {
  try {
    const settings: unknown = JSON.parse(readFileSync(file, 'utf8'));
    return typeof settings === 'object' && !Array.isArray(settings) ? { ...settings } : {};
  } catch {
    return {}; // the first start, or a damaged file: every owner has its defaults
  }
}
