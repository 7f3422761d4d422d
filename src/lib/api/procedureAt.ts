import type { QueryKey } from '@tanstack/react-query';

import { api } from '.';

/** The keys of a router or procedure by its dotted path, where `api` cannot name it. */
type ProcedureKeys = {
  pathKey: () => QueryKey; // everything under it
  queryKey: (input?: unknown) => QueryKey; // plain calls
  infiniteQueryKey: (input?: unknown) => QueryKey; // paged calls
};

export function procedureAt(path: string): ProcedureKeys {
  let place: unknown = api;
  for (const segment of path.split('.')) place = (place as Record<string, unknown>)[segment];
  return place as ProcedureKeys;
}
