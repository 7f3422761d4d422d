/*
 * A search field that keeps the typed text itself and passes it on trimmed. The text is what the
 * box shows, committed is what was last sent or taken over, and seen is the last value prop
 * handled. Comparing them tells an echo of the field's own search, which leaves the text alone,
 * from an outside change, which replaces it.
 */
import { FilterSearch } from '@veltrana/design-system/filter-bar';
import { type KeyboardEvent, useEffect, useEffectEvent, useState } from 'react';

import { MAX_SEARCH_LENGTH } from '@/lib/forum/listSearch';

const TYPING_PAUSE_MS = 300;

type ForumSearchInputProps = {
  /** The search in force. */
  value: string | undefined;
  onChange: (change: { q: string | undefined }) => void;
  className?: string;
};

/** Searches when people pause, press Enter or have emptied the field. */
export function ForumSearchInput({ value, onChange, className }: ForumSearchInputProps) {
  const [text, setText] = useState(value ?? '');
  const [committed, setCommitted] = useState(value);
  const [seen, setSeen] = useState(value);

  if (value !== seen) {
    setSeen(value);
    // Not by this field, but by a reset, a link or the way back.
    if (value !== committed) {
      // Text and committed now agree, so the effect drops the pending timer and starts no new one.
      setCommitted(value);
      setText(value ?? '');
    }
  }

  function commit(typed: string) {
    const q = typed.trim() || undefined;
    setCommitted(q);
    onChange({ q });
  }

  function type(typed: string) {
    setText(typed);
    if (typed === '') commit(typed);
  }

  // Reads the latest text and onChange when the timer fires, so a new onChange from the parent
  // does not restart the pause.
  const search = useEffectEvent(() => commit(text));
  useEffect(() => {
    // Typing 'Bes ' after 'Bes' was sent starts no second search.
    if (text.trim() === (committed ?? '')) return;
    const timer = setTimeout(search, TYPING_PAUSE_MS);
    return () => clearTimeout(timer);
  }, [committed, text]);

  return (
    <FilterSearch
      value={text}
      onValueChange={type}
      placeholder="Fragen durchsuchen"
      autoCapitalize="none"
      autoComplete="off"
      inputMode="search"
      maxLength={MAX_SEARCH_LENGTH}
      className={className}
      onKeyDown={(event: KeyboardEvent) => {
        if (event.key === 'Enter') commit(text);
        if (event.key === 'Escape' && text !== '') type('');
      }}
    />
  );
}
