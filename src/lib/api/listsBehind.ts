import type { QueryClient, QueryKey } from '@tanstack/react-query';

import { waitAtMost } from '@/utils/waitAtMost';

import { isPlainObject } from './keepUnchanged';
import { queryClient } from './queryClient';

const LONGEST_WAIT_MS = 500;

/**
 * Lets a write that is done wait for the lists that it outdates, but not for long. On most lines they are there by then,
 * and its dialog closes over the change.
 */
export const waitForLists = (reading: Promise<unknown>) => waitAtMost(LONGEST_WAIT_MS, reading);

/**
 * Goes before a change that shows although it is not stored yet: an older answer would undo it. What is called off counts
 * as outdated, to be read again after the change. First answers are left alone: somebody waits for them.
 */
export async function callOffReadings(client: QueryClient, queryKey: QueryKey) {
  const readings = client
    .getQueryCache()
    .findAll({ queryKey, fetchStatus: 'fetching', predicate: ({ state }) => state.data !== undefined });
  await Promise.all(
    readings.map((reading) => {
      const isOver = reading.cancel({ revert: true });
      reading.invalidate();
      return isOver;
    }),
  );
}

/**
 * Among all that was ever answered under a key: the fields that the records with these ids have now, or null where they
 * have left their lists.
 */
export type KnownChange = [queryKey: QueryKey, ids: readonly string[], change: object | null];

/** Shows what a write has changed before that is read again. */
export function showKnownChange(...[queryKey, ids, change]: KnownChange) {
  queryClient.setQueriesData({ queryKey }, (answer) => withChange(answer, new Set(ids), change));
}

function withChange(answer: unknown, ids: ReadonlySet<unknown>, change: object | null) {
  const isMeant = (record: unknown) => ids.has((record as { id?: unknown } | null)?.id);
  let goneCount = 0;

  function apply(value: unknown): unknown {
    if (Array.isArray(value)) {
      const rest = change === null ? value.filter((entry) => !isMeant(entry)) : value;
      goneCount += value.length - rest.length;
      return rest.map(apply);
    }
    if (!isPlainObject(value)) return value;
    const changed = mapFields(value, (field, name) => (PLACES.has(name) ? field : apply(field)));
    return { ...changed, ...(isMeant(value) && change) };
  }

  const changed = apply(answer);
  return goneCount > 0 ? withFewer(changed, goneCount) : changed;
}

/** Each page of a list, or each record in it, says how many there are on all pages. */
function withFewer(value: unknown, goneCount: number): unknown {
  if (Array.isArray(value)) return value.map((entry) => withFewer(entry, goneCount));
  if (!isPlainObject(value)) return value;
  return mapFields(value, (field, name) =>
    name === 'totalCount' ? Number(field) - goneCount : withFewer(field, goneCount),
  );
}

const mapFields = (record: object, map: (field: unknown, name: string) => unknown) =>
  Object.fromEntries(Object.entries(record).map(([name, field]) => [name, map(field, name)]));

/** Of the pages of a list. Many are named by the record before them, and stay where they are when that is gone. */
const PLACES = new Set(['nextCursor', 'pageParams']);
