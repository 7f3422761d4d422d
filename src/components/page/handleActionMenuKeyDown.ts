import type { KeyboardEvent } from 'react';

/** Moves the focus among the entries of a list with the role of a menu. */
export function handleActionMenuKeyDown(event: KeyboardEvent<HTMLElement>) {
  const entries = Array.from(
    event.currentTarget.querySelectorAll<HTMLElement>('[role="menuitem"]:not(:disabled)'),
  );
  const position = entries.findIndex((entry) => entry === document.activeElement);
  const next = {
    ArrowDown: entries[position + 1] ?? entries[0],
    ArrowUp: entries.at(Math.max(position, 0) - 1),
    Home: entries[0],
    End: entries.at(-1),
  }[event.key];
  if (!next) return;
  event.preventDefault();
  next.focus();
}
