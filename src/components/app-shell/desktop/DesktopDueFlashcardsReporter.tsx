import { useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';

import { api } from '@/lib/api';
import { getDesktopBridge } from '@/lib/desktop/bridge';

const DUE_FLASHCARDS_REFETCH_MS = 15 * 60_000;

/** Gives the menus the number beside "Karteikarten wiederholen". */
export function DesktopDueFlashcardsReporter() {
  const count = useDueFlashcardsCount();
  useEffect(() => getDesktopBridge()?.menu.report({ type: 'due-flashcards', count }), [count]);
  return null;
}

function useDueFlashcardsCount() {
  const { data } = useQuery(
    api.flashcards.getStatistics.queryOptions(undefined, { refetchInterval: DUE_FLASHCARDS_REFETCH_MS }),
  );
  return data?.dueCards ?? null;
}
