import { useEffect, useRef, useState } from 'react';

import { usePending } from '@/hooks/usePending';

/** Counts the openings of a dialog or fold. As a key it lets each begin afresh. */
export function useOpeningCount(open: boolean) {
  const [opening, setOpening] = useState({ count: 0, open });
  if (opening.open !== open) setOpening({ count: opening.count + Number(open), open });
  return opening.count;
}

/** Sends what was chosen, once. An answer that comes after the closing no longer closes anything. */
export function useSubmission(open: boolean, onTaken: () => void) {
  const [isSubmitting, run] = usePending();
  const isOpen = useRef(open);
  useEffect(() => {
    isOpen.current = open;
    return () => {
      isOpen.current = false;
    };
  }, [open]);

  async function submit(send: () => Promise<boolean> | boolean) {
    if (isSubmitting) return;
    await run(async () => {
      if ((await send()) && isOpen.current) onTaken();
    });
  }
  return { isSubmitting, submit };
}
