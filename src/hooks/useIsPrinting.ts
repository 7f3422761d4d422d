import { useSyncExternalStore } from 'react';

let isPrinting = false;

/** Whether the page is being put on paper, where nobody can unfold anything. */
export function useIsPrinting() {
  return useSyncExternalStore(follow, () => isPrinting);
}

function follow(onChange: () => void) {
  const turn = ({ type }: Event) => {
    isPrinting = type === 'beforeprint';
    onChange();
  };
  window.addEventListener('beforeprint', turn);
  window.addEventListener('afterprint', turn);
  return () => {
    window.removeEventListener('beforeprint', turn);
    window.removeEventListener('afterprint', turn);
  };
}
