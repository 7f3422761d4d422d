import { useEffect, useState } from 'react';

import { onClearUserData } from '@/lib/userData';

const kept = new Map<string, unknown>();
onClearUserData(() => kept.clear());

/**
 * As `useState`, and there again for whoever comes back to the page: what a list was searched for, and how far it was
 * unfolded. Whoever follows a link begins anew.
 *
 * @example const [searchText, setSearchText] = useStateOfVisit('search-text', '');
 */
export function useStateOfVisit<State>(name: string, initial: State) {
  const [state, setState] = useState(() => (kept.get(keyOf(name)) as State | undefined) ?? initial);
  useEffect(() => void kept.set(keyOf(name), state), [name, state]);
  return [state, setState] as const;
}

/** The router gives a key to each entry of the history. */
const keyOf = (name: string) => `${(window.history.state as HistoryState)?.__TSR_key}:${name}`;
type HistoryState = { __TSR_key?: string } | null;
