import { useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';

import { api } from '@/lib/api';
import { getDesktopBridge } from '@/lib/desktop/bridge';

const DUE_FLASHCARDS_REFETCH_MS = 15 * 60_000;

/** Gives the menus the number beside "Karteikarten wiederholen". */
export function DesktopDueFlashcardsReporter() {
  const count = useDueFlashcardsCount();

  useEffect(() => {
    const bridge = getDesktopBridge();
    const report = () => bridge?.menu.report({ type: 'due-flashcards', count });
    report();
    // The main process forgets the number with every user, and may learn later than the page who has signed in.
    return bridge?.auth.onStateChanged(report);
  }, [count]);
  return null;
}

function useDueFlashcardsCount() {
  const { data } = useQuery(
    api.flashcards.getStatistics.queryOptions(undefined, { refetchInterval: DUE_FLASHCARDS_REFETCH_MS }),
  );
  return data?.dueCards ?? null;
}
