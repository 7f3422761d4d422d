import { useState } from 'react';

/** Bridges the gap while data for a new key is still on its way. A null that was given is kept like any value. */
export function useLastDefined<T>(value: T): T {
  const [last, setLast] = useState(value);
  if (value !== undefined && !Object.is(value, last)) setLast(value);
  return value ?? last;
}
