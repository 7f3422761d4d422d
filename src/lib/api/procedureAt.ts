import type { QueryKey, UseMutationOptions } from '@tanstack/react-query';
import type { AnyProcedure } from '@trpc/server';
import type { AppRouter } from '@veltrana/backend/router';

import { api } from '.';

/** A router or procedure that the backend has, by its dotted path. */
export type ApiPath = PathIn<AppRouter['_def']['record']>;
type PathIn<Routes> = {
  [Name in keyof Routes & string]: Routes[Name] extends AnyProcedure
    ? Name
    : Name | `${Name}.${PathIn<Routes[Name]>}`;
}[keyof Routes & string];

/** The keys of a router or procedure by its dotted path, where `api` cannot name it. */
type ProcedureKeys = {
  pathKey: () => QueryKey; // everything under it
  queryKey: (input?: unknown) => QueryKey; // plain calls
  infiniteQueryKey: (input?: unknown) => QueryKey; // paged calls
  mutationOptions: <Input, Result>() => Pick<
    UseMutationOptions<Result, Error, Input>,
    'mutationFn' | 'mutationKey'
  >;
};

export function procedureAt(path: string): ProcedureKeys {
  let place: unknown = api;
  for (const segment of path.split('.')) place = (place as Record<string, unknown>)[segment];
  return place as ProcedureKeys;
}
