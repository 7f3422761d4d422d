import type { MouseEvent } from 'react';

/** What a press brings lies where the second half of a double click falls, and would be pressed with it. */
export function ignoreSecondPress(event: MouseEvent) {
  if (event.detail < 2) return;
  event.preventDefault();
  event.stopPropagation();
}
