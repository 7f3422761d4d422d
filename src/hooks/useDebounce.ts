import { useEffect, useMemo, useState } from 'react';

/** The value as it was when it last stood still for the delay (in ms). */
export function useDebounce<T>(value: T, delay: number) {
  const [debounced, setDebounced] = useState(value);

  useEffect(() => {
    const timer = setTimeout(() => setDebounced(() => value), delay);
    return () => clearTimeout(timer);
  }, [value, delay]);

  return debounced;
}

/** Calls the newest version of the callback once no further call has come for the delay (in ms). */
export function useDebouncedCallback<Args extends unknown[]>(
  callback: (...args: Args) => void,
  delay: number,
) {
  const { debounced, setCallback } = useMemo(() => createDebounced<Args>(delay), [delay]);
  useEffect(() => setCallback(callback));
  useEffect(() => debounced.cancel, [debounced]);
  return debounced;
}

function createDebounced<Args extends unknown[]>(delay: number) {
  let callback: (...args: Args) => void = () => {};
  let timer: ReturnType<typeof setTimeout> | undefined;

  const cancel = () => clearTimeout(timer);
  const call = (...args: Args) => {
    cancel();
    timer = setTimeout(() => callback(...args), delay);
  };
  return {
    debounced: Object.assign(call, { cancel }),
    setCallback: (next: typeof callback) => {
      callback = next;
    },
  };
}
