import { useSyncExternalStore } from 'react';
import { flushSync } from 'react-dom';

let isPrinting = false;

/** Whether the page is being put on paper, where nobody can scroll or unfold anything. */
export function useIsPrinting() {
  return useSyncExternalStore(follow, () => isPrinting);
}

function follow(onChange: () => void) {
  const turn = ({ type }: Event) => {
    isPrinting = type === 'beforeprint';
    flushSync(onChange); // the paper shows what is there when this event is over
  };
  window.addEventListener('beforeprint', turn);
  window.addEventListener('afterprint', turn);
  return () => {
    window.removeEventListener('beforeprint', turn);
    window.removeEventListener('afterprint', turn);
  };
}
