import { useIsPrinting } from '@veltrana/design-system/useIsPrinting';
import { useState } from 'react';

/** Whether the rest of a list shows, for a `FoldButton`. On paper it does, as nobody can ask for it there. */
export function useFold(startsOpen = false) {
  const [isOpen, setIsOpen] = useState(startsOpen);
  const isPrinting = useIsPrinting();
  return [isOpen || isPrinting, setIsOpen] as const;
}
