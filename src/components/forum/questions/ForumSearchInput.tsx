import { FilterSearch } from '@veltrana/design-system/filter-bar';
import { type KeyboardEvent, useEffect, useRef, useState } from 'react';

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
  const pending = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(pending.current), []);

  if (value !== seen) {
    setSeen(value);
    // Not by this field, but by a reset, a link or the way back.
    if (value !== committed) {
      setCommitted(value);
      setText(value ?? '');
    }
  }

  function commit(typed: string) {
    clearTimeout(pending.current);
    const q = typed.trim() || undefined;
    setCommitted(q);
    onChange({ q });
  }

  function type(typed: string) {
    setText(typed);
    clearTimeout(pending.current);
    if (typed === '') commit(typed);
    else pending.current = setTimeout(() => commit(typed), TYPING_PAUSE_MS);
  }

  return (
    <FilterSearch
      value={text}
      onValueChange={type}
      placeholder="Fragen durchsuchen"
      autoCapitalize="none"
      autoComplete="off"
      inputMode="search"
      className={className}
      onKeyDown={(event: KeyboardEvent) => {
        if (event.key === 'Enter') commit(text);
        if (event.key === 'Escape' && text !== '') type('');
      }}
    />
  );
}
