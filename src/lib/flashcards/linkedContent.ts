import { useQueries, useQuery } from '@tanstack/react-query';
import type { FlashcardOverviewItem } from '@veltrana/shared/flashcards/records';

import { libraryQueries, rulingQueries } from '@/lib/library/queries';

export type ContentPieceType = NonNullable<FlashcardOverviewItem['contentPieceType']>;
type Titled = { id?: string | null; title?: string | null };

/** The title of the content a card was made from: null when there is no such content, undefined while nobody knows. */
export function useLinkedContentTitle(id: string, type: ContentPieceType) {
  const findTitle = (pieces: readonly Titled[]) => pieces.find((piece) => piece.id === id)?.title ?? null;
  const ask = (types: ContentPieceType) => ({ enabled: type === types, select: findTitle });

  const { data: caseTitle } = useQuery({ ...libraryQueries.cases(), ...ask('case') });
  const { data: articleTitle } = useQuery({ ...libraryQueries.articles(), ...ask('article') });
  const rulingTitles = useQueries({
    queries: rulingQueries().map((query) => ({ ...query, ...ask('recentRulingCase') })),
  }).map(({ data }) => data);

  switch (type) {
    case 'case':
      return caseTitle;
    case 'article':
      return articleTitle;
    case 'recentRulingCase':
      return rulingTitles.find(Boolean) ?? (rulingTitles.includes(undefined) ? undefined : null);
  }
}
