import { type Context, use } from 'react';

/** For contexts that mean nothing without their provider. */
export function useContextAndErrorIfNull<T>(context: Context<T>): NonNullable<T> {
  const value = use(context);
  if (value === null || value === undefined) throw new Error('Context has not been Provided!');
  return value;
}
