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

function withChange(value: unknown, ids: ReadonlySet<unknown>, change: object | null): unknown {
  const isMeant = (record: unknown) => ids.has((record as { id?: unknown } | null)?.id);
  if (Array.isArray(value)) {
    const rest = change === null ? value.filter((entry) => !isMeant(entry)) : value;
    return rest.map((entry) => withChange(entry, ids, change));
  }
  if (!isPlainObject(value)) return value;
  const fields = Object.entries(value).map(([name, field]) => [
    name,
    PLACES.has(name) ? field : withChange(field, ids, change),
  ]);
  return { ...Object.fromEntries(fields), ...(isMeant(value) && change) };
}

/** Of the pages of a list. Many are named by the record before them, and stay where they are when that is gone. */
const PLACES = new Set(['nextCursor', 'pageParams']);
