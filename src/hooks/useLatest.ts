import { useLayoutEffect, useRef, useState } from 'react';

/** What to do with a row changes with every draw of the page, but the rows need not be drawn for it. */
export function useLatest<Value>(value: Value) {
  const latest = useRef(value);
  useLayoutEffect(() => {
    latest.current = value;
  });
  const [getLatest] = useState(() => () => latest.current);
  return getLatest;
}
